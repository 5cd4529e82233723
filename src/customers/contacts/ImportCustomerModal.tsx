import { FlashList } from '@shopify/flash-list';
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { AppText } from '../../components/AppText';
import { CancelButton } from '../../components/CancelButton';
import { Icon } from '../../components/Icon';
import { Input } from '../../components/Input';
import { Disc } from '../../components/Picture';
import { Press } from '../../components/Press';
import { Sheet } from '../../components/Sheet';
import { usePause } from '../../components/usePause';
import { useText } from '../../core/i18n';
import { color, radius, size, space } from '../../core/theme';
import { type Contact, contacts } from '../../platform/contacts';
import { byName } from './contact';

type Props = { visible: boolean; onClose: () => void; onPick: (contact: Contact) => void };

/** One of the phone's contacts. */
export function ImportCustomerModal({ visible, onClose, onPick }: Props) {
  const t = useText();
  return (
    <Sheet
      visible={visible}
      onClose={onClose}
      title="Select a contact"
      height={0.95}
      plain
      footer={<CancelButton title={t('btn.close')} onPress={onClose} style={styles.fill} />}
    >
      <ContactList onPick={onPick} />
    </Sheet>
  );
}

function ContactList({ onPick }: Pick<Props, 'onPick'>) {
  const t = useText();
  const [all, setAll] = useState<Contact[]>();
  const [search, setSearch] = useState('');
  const afterPause = usePause(100);

  useEffect(() => {
    const read = async () => setAll((await contacts.readAll().catch(() => [])).sort(byName));
    void read();
  }, []);

  const wanted = search.trim().toLowerCase();
  return (
    <>
      <View style={styles.search}>
        <Icon name="search" color={color.inkSoft} />
        <Input
          accessibilityLabel={t('label.searchByName')}
          inputMode="search"
          placeholder={t('label.searchByName')}
          onChangeText={(text) => afterPause(() => setSearch(text))}
        />
      </View>
      {!all && <AppText align="center">Loading...</AppText>}
      <FlashList
        data={all?.filter(({ name = '' }) => name.toLowerCase().includes(wanted))}
        keyExtractor={({ id }) => id}
        keyboardShouldPersistTaps="handled"
        renderItem={({ item }) => (
          <Press accessibilityLabel={item.name} onPress={() => onPick(item)} style={styles.row}>
            <Disc side={35}>
              <Icon name="person-outline" size={22} color={color.brandDark} />
            </Disc>
            <View style={styles.fill}>
              <AppText kind="strong" numberOfLines={1}>
                {item.name}
              </AppText>
              <AppText kind="note" tone="inkSoft">
                {item.phones[0]}
              </AppText>
            </View>
            <Icon name="chevron-right" color={color.inkSoft} />
          </Press>
        )}
      />
    </>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  search: {
    margin: space.s,
    paddingLeft: space.s,
    borderRadius: radius.card,
    backgroundColor: color.quiet,
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.s,
  },
  row: {
    minHeight: size.main,
    paddingHorizontal: space.m,
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.s,
    borderBottomWidth: 1,
    borderColor: color.hair,
  },
});

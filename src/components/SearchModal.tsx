/*
 * Lets the user pick one entry from a long list in a tall sheet, narrowing it by typed text. The
 * outer component supplies the sheet, its heading and the close button, while the inner one holds
 * the typed text and derives the visible rows from it on each render. A tap reports the entry and
 * then closes the sheet. The caller owns the visibility and the chosen value.
 */
import { FlashList } from '@shopify/flash-list';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useText } from '../core/i18n';
import { useBrand } from '../core/side';
import { color, radius, size, space } from '../core/theme';
import { AppText } from './AppText';
import { Icon } from './Icon';
import { Input } from './Input';
import type { Choice } from './PickerDialog';
import { Button, Press } from './Press';
import { Sheet } from './Sheet';

type Props<Id> = {
  visible: boolean;
  onClose: () => void;
  title?: string;
  /**
   * Ids must differ as strings too, because they become the row keys; an entry with a null or
   * undefined id is keyed by its index. The entry that clears the choice is filtered by its name
   * like the others.
   */
  data: readonly Choice<Id>[];
  /**
   * Compared by `===`, so an object as id must be the same instance to be marked as chosen.
   */
  value?: Id;
  onSelect: (id: Id, name: string) => void;
};

/**
 * Finds one record among thousands by its name. An entry that clears the choice, such as "All customers", is put into
 * `data` by the caller.
 */
export function SearchModal<Id>({ title, ...props }: Props<Id>) {
  const t = useText();
  // Only a missing title falls back to the default; an empty one is kept.
  const heading = title ?? t('label.filerByCustomer');
  return (
    <Sheet
      visible={props.visible}
      onClose={props.onClose}
      title={heading}
      height={0.95}
      plain
      footer={<Button title={t('btn.close').toUpperCase()} onPress={props.onClose} style={styles.fill} />}
    >
      <SearchList {...props} />
    </Sheet>
  );
}

/** Made anew with each opening, so that the search begins empty. */
function SearchList<Id>({ data, value, onSelect, onClose }: Props<Id>) {
  const t = useText();
  const brand = useBrand();
  // Drives the filter alone. The field isn't given this text back, so setting it here wouldn't
  // change what the field shows.
  const [typed, setTyped] = useState('');
  // Case is ignored but spaces count, as nothing is trimmed. Typing "AN" becomes "an", which finds
  // "Jan" and "Hana" but not "Jon".
  const wanted = typed.toLowerCase();
  // The service may lack a name.
  const listed = wanted ? data.filter(({ name }) => (name ?? '').toLowerCase().includes(wanted)) : data;
  return (
    <>
      <View style={styles.search}>
        <Icon name="search" color={color.inkSoft} />
        <Input
          accessibilityLabel={t('placeholder.search')}
          inputMode="search"
          placeholder={t('placeholder.search')}
          onChangeText={setTyped}
        />
      </View>
      <FlashList
        data={listed}
        keyExtractor={({ id }, index) => String(id ?? index)}
        keyboardShouldPersistTaps="handled"
        showsVerticalScrollIndicator={false}
        renderItem={({ item }) => (
          <Press
            accessibilityLabel={item.name}
            aria-selected={item.id === value}
            style={styles.row}
            onPress={() => {
              // The name goes along with the id, so the caller can show the choice without looking
              // it up.
              onSelect(item.id, item.name);
              onClose();
            }}
          >
            <AppText numberOfLines={2} style={[styles.fill, item.id === value && styles.chosen]}>
              {item.name}
            </AppText>
            <Icon name={item.id === value ? 'check' : 'chevron-right'} color={brand} />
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
    paddingVertical: space.xs,
    paddingHorizontal: space.m,
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.s,
    borderBottomWidth: 1,
    borderColor: color.hair,
  },
  chosen: { fontWeight: '700' },
});

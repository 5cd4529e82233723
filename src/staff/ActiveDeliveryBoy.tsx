/*
 * Draws one delivery person as a card with photo, name and number, next to a call button and a
 * menu button. It keeps no state: pressing the person or the menu button hands the whole record to
 * `onOptions`, and the parent decides what opens.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { AppText } from '../components/AppText';
import { CardLayout, listCard } from '../components/CardLayout';
import { IconButton } from '../components/IconButton';
import { Photo } from '../components/Picture';
import { Press } from '../components/Press';
import { useText } from '../core/i18n';
import type { DeliveryBoy } from '../core/slices/deliveryBoys';
import { color, size, space } from '../core/theme';
import { CallButton } from '../customers/CallButton';

type Props = { person: DeliveryBoy; onOptions: (person: DeliveryBoy) => void };

/**
 * `memo` compares both props by identity, so a changed person must arrive as a new object, and a
 * new `onOptions` function draws the card again.
 */
export const ActiveDeliveryBoy = memo(({ person, onOptions }: Props) => {
  const t = useText();
  // An inactive person is marked twice, by the colour of the edge and by a line of text, so the
  // state does not depend on colour alone.
  const { name, mobile_no, avatar_url, active } = person;
  return (
    <CardLayout edge={active ? color.brandDark : color.danger} cardStyle={listCard} cardItemStyle={styles.card}>
      <Press accessibilityLabel={name} onPress={() => onOptions(person)} style={styles.person}>
        <Photo uri={avatar_url} icon={{ name: 'person-outline', size: 28 }} />
        <View style={styles.texts}>
          <AppText kind="strong" numberOfLines={1} style={styles.capital}>
            {name}
          </AppText>
          <AppText kind="note" tone="inkSoft" numberOfLines={1}>
            {mobile_no}
          </AppText>
          {!active && (
            <AppText kind="note" tone="danger" style={styles.bold}>
              {t('message.inactive')}
            </AppText>
          )}
        </View>
      </Press>
      <CallButton mobileNo={mobile_no} />
      <IconButton name="more-vert" label={`${name}: options`} color={color.inkSoft} onPress={() => onOptions(person)} />
    </CardLayout>
  );
});

/**
 * `person` takes the width that the two buttons leave, and `texts` what the photo leaves of that,
 * so a long name is cut off instead of pushing the buttons out. `capital` changes only how the
 * name looks; the labels keep it as stored.
 */
const styles = StyleSheet.create({
  card: { flexDirection: 'row', alignItems: 'center', paddingVertical: space.xs, paddingRight: 0 },
  person: { flex: 1, minHeight: size.main + space.s, flexDirection: 'row', alignItems: 'center', gap: space.s },
  texts: { flex: 1 },
  capital: { textTransform: 'capitalize' },
  bold: { fontWeight: '700' },
});

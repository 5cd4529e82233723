/*
 * Draws one payment method as a radio row, with its QR code below while it is chosen. The choice
 * is not kept here: a press calls onSelect, and the look changes when the parent passes the method
 * with another `active`.
 */
import { Image, StyleSheet, View } from 'react-native';
import { AppText } from '../../components/AppText';
import { CheckRow } from '../../components/form/CheckBoxInput';
import { isEmpty } from '../../core/Lib/values';
import { color, radius, size, space } from '../../core/theme';
import type { PaymentMethod } from './delivery';

/** A payment method. When chosen, it shows its QR code, large enough for the buyer to scan at the door. */
export function PaymentTypeComponent({ method, onSelect }: { method: PaymentMethod; onSelect: () => void }) {
  // Without a default, a missing `active` would reach the row's `checked` as undefined.
  const { title, sub_title, upi_url, active = false } = method;
  return (
    <View style={[styles.card, active && styles.chosen]}>
      <CheckRow isRadio label={title} checked={active} onPress={onSelect} style={styles.choice}>
        <View style={styles.texts}>
          <AppText kind="strong">{title}</AppText>
          {!isEmpty(sub_title) && (
            <AppText kind="note" tone="inkSoft">
              {sub_title}
            </AppText>
          )}
        </View>
      </CheckRow>
      {active && !isEmpty(upi_url) && (
        <View style={styles.code}>
          <Image source={{ uri: upi_url }} accessibilityLabel={`${title}: QR`} resizeMode="contain" style={styles.picture} />
        </View>
      )}
    </View>
  );
}

/**
 * An image from a URL has no size of its own in React Native, so `picture` must set one, and
 * "contain" keeps the whole code visible. The card's hidden overflow clips its content to the
 * rounded corners.
 */
const styles = StyleSheet.create({
  card: { borderWidth: 1, borderRadius: radius.card, borderColor: color.line, backgroundColor: color.white, overflow: 'hidden' },
  chosen: { borderWidth: 2, borderColor: color.brandDark },
  choice: { minHeight: size.main, paddingHorizontal: space.s },
  texts: { flex: 1 },
  code: { padding: space.m, alignItems: 'center', borderTopWidth: 1, borderColor: color.hair },
  picture: { width: 240, height: 240 },
});

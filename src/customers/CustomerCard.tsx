/*
 * Lays out a customer in two rows: photo, title and address above, call button, action and balance
 * below. The sign of `due` decides the colour of the edge, the label and the colour of the amount
 * together. The caller supplies what differs between lists, such as the action, the corner and the
 * note. The person area is tied to the balance by an id, so that its description includes the
 * amount shown further down.
 */
import { type ReactNode, useId } from 'react';
import { StyleSheet, View } from 'react-native';
import { AppText } from '../components/AppText';
import { CardLayout, listCard } from '../components/CardLayout';
import { Photo } from '../components/Picture';
import { describedBy, Press } from '../components/Press';
import { useText } from '../core/i18n';
import type { Customer } from '../core/slices/customers';
import { color, radius, size, space } from '../core/theme';
import { CallButton } from './CallButton';
import { balanceText } from './customer';

type Props = {
  /**
   * Only these fields are needed, so a record that lacks the rest of `Customer` fits too.
   */
  customer: Pick<Customer, 'name' | 'mobile_no' | 'address' | 'avatar_url' | 'due'>;
  /**
   * The text on the card, which may hold more than the name, such as `#12 Name`. The accessibility
   * label uses the plain name from `customer`.
   */
  title: string;
  /** Whether the customer uses the customer app. */
  joined?: boolean;
  /** Called when the photo, name or address is pressed. */
  onPress?: () => void;
  /** Next to the call button. */
  action: ReactNode;
  /** At the end of the first line. */
  corner?: ReactNode;
  /** Above the balance. */
  note?: string;
};

/** A customer in the lists of active and deleted customers. */
export function CustomerCard({ customer, title, joined = false, onPress, action, corner, note }: Props) {
  const t = useText();
  const { name, mobile_no, address, avatar_url, due } = customer;
  // Zero counts as an advance: a `due` of 250 gives the danger colour and the due label, while 0
  // and -50 both give the green edge and the advance label.
  const isDue = due > 0;
  const balanceId = useId();
  // The same label and amount as in the balance block below, joined into one text. Change both
  // together, or the description will differ from what is shown.
  const balance = `${t(isDue ? 'payment.due' : 'payment.adv')} ${balanceText(due)}`;
  // Without `onPress` the area is a plain view and doesn't act as a button. Both are fixed
  // components, so React keeps the content mounted between renders unless `onPress` comes or goes.
  const Person = onPress ? Press : View;
  return (
    <CardLayout edge={isDue ? color.danger : color.brandDark} cardStyle={listCard} cardItemStyle={styles.card}>
      <View style={styles.row}>
        <Person accessibilityLabel={name} {...describedBy(balanceId, balance)} onPress={onPress} style={styles.person}>
          <View>
            <Photo uri={avatar_url} />
            {joined && <View style={styles.dot} />}
          </View>
          <View style={styles.texts}>
            <AppText kind="strong" numberOfLines={1} style={styles.capital}>
              {title}
            </AppText>
            <AppText kind="note" tone="inkSoft" numberOfLines={1}>
              {address}
            </AppText>
          </View>
        </Person>
        {corner}
      </View>
      <View style={styles.row}>
        <View style={styles.actions}>
          <CallButton mobileNo={mobile_no} />
          {action}
        </View>
        <View id={balanceId} style={styles.balance}>
          {note && (
            <AppText kind="note" tone="inkSoft" align="right">
              {note}
            </AppText>
          )}
          <AppText kind="note" tone="inkSoft" align="right">
            {t(isDue ? 'payment.due' : 'payment.adv')}
          </AppText>
          <AppText kind="amount" tone={isDue ? 'danger' : 'brand'} align="right">
            {balanceText(due)}
          </AppText>
        </View>
      </View>
    </CardLayout>
  );
}

/**
 * The card has no padding on the right, which lets `corner` reach the edge; `balance` therefore
 * brings its own. `dot` is placed against the view around the photo, and its white border sets it
 * off from the picture.
 */
const styles = StyleSheet.create({
  card: { paddingVertical: space.xs, paddingRight: 0 },
  row: { flexDirection: 'row' },
  person: { flex: 1, minHeight: size.main, flexDirection: 'row', alignItems: 'center', gap: space.s },
  texts: { flex: 1 },
  capital: { textTransform: 'capitalize' },
  dot: {
    position: 'absolute',
    top: 0,
    right: 0,
    width: 14,
    height: 14,
    borderWidth: 2,
    borderRadius: radius.round,
    borderColor: color.white,
    backgroundColor: color.pending,
  },
  actions: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: space.s },
  balance: { justifyContent: 'flex-end', paddingRight: space.m, paddingBottom: space.xs },
});

/*
 * Draws one seller as a card: position, code and name at the top, then mobile number and balance,
 * then the actions. The card keeps no state, so what it shows follows from the `seller` prop.
 * Options and payment are left to the parent through callbacks, while buying opens its screen
 * directly and the toggle sends its update from here.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { AppText } from '../../components/AppText';
import { Button } from '../../components/Button';
import { CardLayout, listCard } from '../../components/CardLayout';
import { Toggle } from '../../components/form/Toggle';
import { IconButton } from '../../components/IconButton';
import { useText } from '../../core/i18n';
import { navigate } from '../../core/navigation';
import type { Seller } from '../../core/slices/milkCollection/sellers';
import { color, space } from '../../core/theme';
import { updateSellerAction } from '../mcSellerActions';
import { balanceOf, hasAdvance } from './seller';

/**
 * Both callbacks are given the seller, so a list can pass the same two functions to all its cards.
 * `memo` can then skip the cards whose seller hasn't changed.
 */
type Props = { seller: Seller; onOptions: (seller: Seller) => void; onPay: (seller: Seller) => void };

/** A seller with their balance, and buttons to buy from them and to pay them. */
export const SellerCard = memo(({ seller, onOptions, onPay }: Props) => {
  const t = useText();
  // `code` may be missing, and the heading then has a bare "#". With position 3 and code 12 it
  // reads "(3) #12 Radha Bai".
  const { id, position, code, name, address, mobile_no, active } = seller;
  const { label, amount } = balanceOf(seller);
  // Label and amount share this tone, so an advance and a debt differ in colour as well as in
  // wording.
  const tone = hasAdvance(seller) ? 'brandDark' : 'danger';
  // Shown beside the toggle and also part of its label, such as "Radha Bai: Active", so that the
  // toggles of different cards can be told apart by ear.
  const state = active ? 'Active' : 'Inactive';
  // An inactive seller gets a plain edge, a paler name and no button to buy. Paying, the options
  // and the toggle remain, so a balance can still be settled and the seller made active again.
  return (
    <CardLayout edge={active ? color.milk : color.line} cardStyle={listCard} cardItemStyle={styles.card}>
      <View style={styles.head}>
        <View style={styles.fill}>
          <AppText kind="strong" tone={active ? 'ink' : 'inkSoft'} numberOfLines={1}>
            {`(${position}) #${code ?? ''} ${name}`}
          </AppText>
          <AppText kind="note" tone="inkSoft" numberOfLines={1}>
            {address}
          </AppText>
        </View>
        <IconButton
          label={`${name}: options`}
          name="more-vert"
          color={color.inkSoft}
          onPress={() => onOptions(seller)}
          style={styles.dots}
        />
      </View>
      <View style={styles.line}>
        <AppText tone="inkSoft">{mobile_no}</AppText>
        <View style={styles.balance}>
          <AppText tone={tone} style={styles.bold}>
            {label}
          </AppText>
          <AppText kind="amount" tone={tone}>
            {amount}
          </AppText>
        </View>
      </View>
      <View style={styles.steps}>
        {active && (
          <Button
            small
            title={t('collection.btn.buyProduct')}
            about={name}
            onPress={() => navigate('mcBuyMilkProduct', { sellerObj: seller })}
          />
        )}
        <Button small look="outline" title={t('collection.btn.pay')} about={name} onPress={() => onPay(seller)} style={styles.pay} />
        <View style={styles.switch}>
          <AppText kind="note" tone="inkSoft">
            {state}
          </AppText>
          <Toggle label={`${name}: ${state}`} value={active} onChange={(value) => void updateSellerAction({ id, active: value })} />
        </View>
      </View>
    </CardLayout>
  );
});

/**
 * In the bottom row, `switch` grows into the free space and aligns its content to the end. State
 * and toggle thus stay at the right edge, even if they wrap to a line of their own.
 */
const styles = StyleSheet.create({
  fill: { flex: 1 },
  bold: { fontWeight: '700' },
  card: { paddingVertical: space.s, gap: 6 },
  head: { flexDirection: 'row' },
  // Full size for presses, without making the line higher.
  dots: { marginVertical: -4, marginRight: -8 },
  line: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: space.s },
  // If there is no room for both, the amount wraps below its label.
  balance: {
    flexShrink: 1,
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'baseline',
    justifyContent: 'flex-end',
    columnGap: space.xs,
  },
  steps: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 8 },
  pay: { minWidth: 64 },
  switch: { flexGrow: 1, flexDirection: 'row', alignItems: 'center', justifyContent: 'flex-end', gap: space.xs },
});

/*
 * Draws one customer of a delivery round as a card whose colours, content and buttons follow from
 * the row. The helpers of deliveryRow derive the state, the notice and whether the card can be
 * selected, and the store adds the setting for deliveries past the balance limit. Presses on the
 * card go out through onSelect, while onEntry and onPay are handed on to ActionButtons. The card
 * holds no state of its own, so a selection shows once the parent passes a changed row.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { AppText } from '../components/AppText';
import { CardLayout, listCard } from '../components/CardLayout';
import { Icon } from '../components/Icon';
import { Press } from '../components/Press';
import { textOf, useText } from '../core/i18n';
import { navigate } from '../core/navigation';
import type { DeliveryRound } from '../core/routes';
import type { DeliveryListRow, ScheduledLine } from '../core/slices/customersAndOrder';
import { useAppSelector } from '../core/store';
import { color, radius, space } from '../core/theme';
import { ActionButtons } from './ActionButtons';
import { isSelectable, noticeOf, stateOf } from './deliveryRow';
import { ProfileInfo } from './ProfileInfo';

export type DeliveryCardProps = {
  row: DeliveryListRow;
  round: DeliveryRound;
  /**
   * Called by the press area behind the content and by the tick in ProfileInfo, so the same call
   * has to serve for selecting and for unselecting.
   */
  onSelect: (row: DeliveryListRow) => void;
  /** Opens the form for other products, quantities or rates. */
  onEntry: (row: DeliveryListRow) => void;
  onPay: (row: DeliveryListRow) => void;
};

/**
 * Both maps are keyed by the result of stateOf, so a further state needs an entry in each of them.
 */
const edges = { open: color.amber, done: color.brandDark, skipped: color.danger };
/**
 * A checked row that is still open gets color.hair instead of its entry here. Done and skipped
 * rows keep their background even when checked.
 */
const backgrounds = { open: color.white, done: '#e1ede4', skipped: '#fdf1f1' };

/** A customer on the delivery list: the products, a notice if something prevents the delivery, and the buttons. */
export const DeliveryCard = memo(({ row, round, onSelect, ...steps }: DeliveryCardProps) => {
  // The memo skips a card whose props stayed the same, and textOf in ProductList is no hook, so
  // without this call the units would stay in the old language.
  useText(); // Renders again when the language changes.
  // Read from the store and not from a prop, so a change of the setting reaches the card in spite
  // of the memo.
  const isAllowedPastLimit = useAppSelector((state) => state.customersAndOrder.allowDeliveryMinBalExhausted);
  const state = stateOf(row);
  const notice = noticeOf(row);
  const canSelect = isSelectable(row);
  // A holiday stops the delivery whatever the setting says, a reached minimum balance only while
  // the setting is off. With no holiday, min_balance_reached true and the setting on, this is
  // false and the buttons appear. A placed order shows its buttons even if this is true.
  const isStopped = row.is_on_holiday || (row.min_balance_reached && !isAllowedPastLimit);
  const select = () => onSelect(row);
  return (
    <View role="group" aria-label={row.name}>
      <CardLayout
        edge={edges[state]}
        cardStyle={[listCard, { backgroundColor: state === 'open' && row.isChecked ? color.hair : backgrounds[state] }]}
        cardItemStyle={styles.card}
      >
        {canSelect && (
          // Behind the content, not around it, since a button must not contain other buttons.
          <Press
            repeats
            accessibilityRole="checkbox"
            accessibilityLabel={row.name}
            aria-checked={row.isChecked === true}
            onPress={select}
            style={StyleSheet.absoluteFill}
          />
        )}
        <ProfileInfo row={row} orderDate={round.orderDate} onUnselect={select} />
        {state !== 'skipped' && <ProductList lines={row.order_placed ? row.ordered_products : row.customer_products} />}
        {notice && (
          <View style={[styles.box, styles.notice]}>
            <Icon name={notice.icon} size={22} color={color.danger} />
            <AppText kind="strong" tone="danger" style={styles.shrink}>
              {notice.text}
            </AppText>
          </View>
        )}
        {row.delivered_qty_changed && <UpdatedDeliveryButton row={row} />}
        {(row.order_placed || !isStopped) && <ActionButtons row={row} round={round} {...steps} />}
      </CardLayout>
    </View>
  );
});

/**
 * Gets the ordered products once an order is placed, and the customer's own products before that.
 * Numbers appear from two lines up: a single line has none, while two lines start with (1) and
 * (2). Each milkman_product_id may occur once in a list, since it is the key.
 */
const ProductList = ({ lines }: { lines: ScheduledLine[] }) => (
  <View style={styles.box}>
    {lines.map(({ milkman_product_id, product_name, quantity, unit, is_order_changed }, index) => {
      // Either a colour or a falsy value, which React Native skips in a style array.
      const tint = is_order_changed && { color: color.pending };
      return (
        <AppText key={milkman_product_id} kind="strong" style={[styles.light, tint, is_order_changed && styles.bold]}>
          {lines.length > 1 && `(${index + 1}) `}
          {product_name}:{' '}
          <AppText style={[styles.bold, tint]}>
            {quantity} {textOf('unit', unit)}
          </AppText>
        </AppText>
      );
    })}
  </View>
);

/** Opens the comparison of planned and delivered products. */
const UpdatedDeliveryButton = ({ row }: { row: DeliveryListRow }) => (
  <Press
    onPress={() => navigate('deliveredQtyChanged', { orderedProducts: row.ordered_products, customerProducts: row.customer_products })}
    style={styles.updated}
    hitSlop={8}
  >
    <AppText kind="strong" tone="brandDark">
      Updated Delivery
    </AppText>
    <Icon name="arrow-forward" size={20} color={color.brandDark} />
  </Press>
);

/**
 * notice is applied after box and overrides its wrapping and column gap, so the icon stays beside
 * a long text. With the order reversed, box would win.
 */
const styles = StyleSheet.create({
  card: { paddingVertical: space.s, gap: 8 },
  shrink: { flexShrink: 1 },
  bold: { fontWeight: '700' },
  light: { fontWeight: '400' },
  // Lets presses through to the card.
  box: {
    paddingVertical: 6,
    paddingHorizontal: space.s,
    flexDirection: 'row',
    flexWrap: 'wrap',
    columnGap: space.m,
    borderWidth: 1,
    borderStyle: 'dashed',
    borderColor: '#b9b9b9',
    borderRadius: radius.control,
    backgroundColor: color.white,
    pointerEvents: 'none',
  },
  notice: { flexWrap: 'nowrap', columnGap: space.xs, alignItems: 'center', justifyContent: 'center' },
  updated: { minHeight: 32, alignSelf: 'flex-end', flexDirection: 'row', alignItems: 'center', gap: space.xs },
});

import { CardLayout, listCard } from '../../components/CardLayout';
import { MoneyLine } from '../../components/MoneyLine';
import { useText } from '../../core/i18n';
import { money } from '../../core/Lib/numbers';
import { space } from '../../core/theme';
import type { WholeOrder } from '../orders/order';

/** The amount to collect, and how it is calculated. */
export function PaymentTotalSection({ order }: { order: WholeOrder }) {
  const t = useText();
  return (
    <CardLayout cardStyle={listCard} cardItemStyle={{ paddingVertical: space.s }}>
      <MoneyLine label={t('estore.label.subTotal')} value={money(order.sub_total_amount)} />
      {/* Orders without a discount or a delivery charge may have null here. */}
      <MoneyLine label={t('estore.label.discount')} value={money(order.promo_discount ?? 0)} />
      <MoneyLine label={t('estore.label.deliveryCharge')} value={money(order.delivery_charge ?? 0)} />
      {order.is_paid && <MoneyLine label={`${t('payment.paid')} ( - )`} value={money(order.paid_amount)} />}
      <MoneyLine isTotal label={t('estore.label.total')} value={order.final_amount_to_pay} />
    </CardLayout>
  );
}

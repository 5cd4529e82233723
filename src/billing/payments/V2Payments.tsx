/*
 * Offers two rows that lead to the received payments and to the uploaded receipts. The menu keeps
 * no state and loads nothing: each row calls a method of MyNavigate when it is pressed, so the
 * choice of the target screen is made there and not here.
 */
import { CardLayout } from '../../components/CardLayout';
import { PageScroller } from '../../components/Page';
import { OptionRow } from '../../components/window/OptionsSheet';
import { useText } from '../../core/i18n';
import { MyNavigate } from '../../core/MyNavigate';

/** The menu with received payments and uploaded receipts. */
export default function V2Payments() {
  const t = useText();
  return (
    <PageScroller>
      <CardLayout cardItemStyle={{ paddingVertical: 0 }}>
        <OptionRow
          icon={{ family: 'FontAwesome', name: 'file-text-o' }}
          title={t('v2.payments.label.receivedPayments')}
          subtitle={t('v2.payments.message.receivedPayments')}
          onPress={() => MyNavigate.kxPaymentHistoryReport()}
        />
        <OptionRow
          icon={{ family: 'FontAwesome', name: 'calendar' }}
          title={t('v2.payments.label.paymentReceipt')}
          subtitle={t('v2.payments.message.paymentReceipt')}
          onPress={() => MyNavigate.kxPaymentReceipt()}
        />
      </CardLayout>
    </PageScroller>
  );
}

/*
 * Shows one card of rows, each of which opens a sales report when pressed. It loads nothing and
 * keeps no state; the reports take care of their own filters and data. Two rows navigate through
 * `MyNavigate`, the others name their route directly.
 */
import { CardLayout } from '../../components/CardLayout';
import { PageScroller } from '../../components/Page';
import { OptionRow } from '../../components/window/OptionsSheet';
import { useText } from '../../core/i18n';
import { MyNavigate } from '../../core/MyNavigate';
import { navigate } from '../../core/navigation';

/** The menu of the newer sales reports. */
export default function SalesReport() {
  const t = useText();
  // A plain function that returns an element, not a component. `onPress` has to be passed as a
  // function, or the navigation would run during rendering. The icon name must exist in
  // FontAwesome.
  const row = (icon: string, title: string, subtitle: string, onPress: () => void) => (
    <OptionRow icon={{ family: 'FontAwesome', name: icon }} title={title} subtitle={subtitle} onPress={onPress} />
  );
  return (
    <PageScroller>
      <CardLayout cardItemStyle={{ paddingVertical: 0 }}>
        {row('file-text-o', t('tabs.monthlyView'), t('tabs.customerWiseSummarySalesReport'), () => MyNavigate.kxSummaryOrderReport())}
        {row('calendar', t('tabs.detailView'), t('tabs.dateWiseDetailSalesReport'), () => MyNavigate.kxDetailOrderReport())}
        {row('database', t('tabs.productView'), t('tabs.productWiseSummaryReport'), () => navigate('productOrderReport'))}
        {row('bank', t('tabs.deliveryCharges'), t('tabs.deliveryChargesReport'), () => navigate('deliveryChargesReport'))}
        {row('bell-slash', t('tabs.leaveReport'), t('tabs.didNotDeliveryToTheCustomers'), () => navigate('leaveReport'))}
      </CardLayout>
    </PageScroller>
  );
}

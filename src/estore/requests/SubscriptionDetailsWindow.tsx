/*
 * Shows the details of a subscription request in a sheet, above the buttons that answer it. The
 * request is looked up by id in the current list at each render, so the rows and the buttons
 * follow a change in the store while the sheet is open. After a successful answer the buttons
 * close the sheet through `onClose`.
 */
import { StyleSheet, View } from 'react-native';
import { DetailRow } from '../../components/DetailRow';
import { Sheet } from '../../components/window/Sheet';
import { textOf, useText } from '../../core/i18n';
import { dateHFormat } from '../../core/Lib/dates';
import { capital } from '../../core/Lib/values';
import type { SubscriptionRequest } from '../../core/slices/estore/estoreRecentSubscription';
import { space } from '../../core/theme';
import { subsStatusObj } from '../estoreStatus';
import { openOnMap } from '../openOnMap';
import { UpdateStateButtons } from './UpdateStateButtons';

type Props = {
  /** The request as it was when it was opened. */
  opened: SubscriptionRequest;
  /** The current requests. The opened one may have changed in them, such as after a lost response. */
  requests: SubscriptionRequest[];
  visible: boolean;
  /**
   * Serves both the sheet's own closing and `onDone` of the buttons.
   */
  onClose: () => void;
};

/** The details of a subscription request, with buttons to answer it. */
export function SubscriptionDetailsWindow({ opened, requests, visible, onClose }: Props) {
  const t = useText();
  // If a pending request with id 7 was opened and the list now holds id 7 as active, the active
  // one is shown. If the list no longer contains the id, such as after a reload with another
  // filter, the opened record is used, so the sheet doesn't lose its content.
  const request = requests.find(({ id }) => id === opened.id) ?? opened;
  // `end_date` and `delivery_address` may be missing: a text replaces the date, and the address
  // becomes an empty string.
  const { start_date, end_date, created_at, quantity, unit, delivery_address, status } = request;
  return (
    <Sheet
      visible={visible}
      onClose={onClose}
      height={0.9}
      title={t('estore.label.subscriptionDetails')}
      closeTitle={t('v2.filters.btn.close')}
    >
      <View style={styles.rows}>
        <DetailRow label={t('estore.label.customerName')} value={request.customer_name} />
        <DetailRow label={t('estore.label.productName')} value={request.product_name} />
        <DetailRow label={t('estore.label.startDate')} value={dateHFormat(start_date)} />
        <DetailRow label={t('estore.label.endDate')} value={end_date ? dateHFormat(end_date) : t('estore.label.noEndDate')} />
        <DetailRow label={t('estore.label.createdDate')} value={dateHFormat(created_at)} />
        <DetailRow label={t('estore.label.shift')} value={capital(request.shift)} />
        <DetailRow label="Quantity" value={`${quantity} ${textOf('estore.sUnit', unit)}`} />
        <DetailRow label={t('estore.label.repeat')} value={capital(request.repeat)} />
        <DetailRow
          label={t('estore.label.deliveryAddress')}
          value={delivery_address?.full_address ?? ''}
          onMap={() => openOnMap(delivery_address)}
        />
        <DetailRow label={t('estore.label.status')} value={status.toUpperCase()} tint={subsStatusObj(status).textStyle.color} />
      </View>
      <UpdateStateButtons request={request} onDone={onClose} />
    </Sheet>
  );
}

/**
 * The negative margin pulls the rows up towards the title by one small space.
 */
const styles = StyleSheet.create({
  rows: { marginTop: -space.s },
});

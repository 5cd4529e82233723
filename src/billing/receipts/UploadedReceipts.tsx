/*
 * Shows uploaded receipts under a panel with dates, customer and status. There is no draft and no
 * apply button here: each choice goes straight into `filter` as a new object, so the list reloads
 * at once. ReceiptList does the loading, approving and rejecting. As goesBack is not set, a failed
 * load doesn't close the screen.
 */
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { FilterPanel } from '../../components/form/FilterPanel';
import { Select } from '../../components/form/Select';
import { NoData } from '../../components/list/NoData';
import { PlayYoutube } from '../../components/PlayYoutube';
import { Popup } from '../../components/window/Popup';
import { useText } from '../../core/i18n';
import type { ReceiptParams } from '../../core/routes';
import { color, space } from '../../core/theme';
import { CustomerSelect } from '../../customers/CustomerSelect';
import { useActiveCustomers } from '../../customers/useActiveCustomers';
import { ReceiptList } from './ReceiptList';
import { receiptsSince } from './useReceipts';

/**
 * The empty id stands for all statuses. The filter starts without a status, and
 * getPaymentReceiptDetails turns that into the same empty string, so both give the same query. `as
 * const` keeps the ids narrow enough for the status type of ReceiptFilter.
 */
const statuses = [
  { id: '', key: 'btn.all', tint: color.inkSoft },
  { id: 'under_review', key: 'btn.under_review', tint: color.pending },
  { id: 'approved', key: 'btn.approved', tint: color.approved },
  { id: 'rejected', key: 'btn.rejected', tint: color.rejected },
] as const;

/** The uploaded receipts, for accounts without invoices. */
export function UploadedReceipts({ startDate }: Pick<ReceiptParams, 'startDate'>) {
  const t = useText();
  const customers = useActiveCustomers();
  // startDate counts only on the first render. A later change of the prop doesn't replace what the
  // user has chosen since.
  const [filter, setFilter] = useState(() => receiptsSince(startDate));
  // Shows the note about receipt validity when the component mounts, without waiting for the list.
  // `t` is a dependency, so the note appears again if useText returns a different function.
  useEffect(() => {
    Popup.show({ type: 'Warning', title: t('message.note'), textBody: t('message.receiptValidity'), callback: Popup.hide });
  }, [t]);
  // Every handler spreads the current filter first, so changing one part keeps the others: picking
  // a customer leaves the dates and the status as they were.
  return (
    <ReceiptList
      filter={filter}
      approvedTone="approved"
      panel={
        <FilterPanel dates={filter} onDates={(dates) => setFilter({ ...filter, ...dates })} hasMenu={false}>
          <View style={styles.row}>
            <CustomerSelect
              data={[{ id: null, name: t('placeholder.allCustomers') }, ...customers]}
              value={filter.customerId}
              onChange={(customerId) => setFilter({ ...filter, customerId })}
              boxStyle={styles.half}
            />
            <Select
              label={t('label.selectStatus')}
              placeholder={t('label.selectStatus')}
              data={statuses.map(({ id, key, tint }) => ({ id, name: t(key), tint }))}
              value={filter.status}
              onChange={(status) => setFilter({ ...filter, status })}
              boxStyle={styles.half}
            />
          </View>
        </FilterPanel>
      }
      empty={
        <NoData text={t('message.noContent')}>
          <PlayYoutube topic="onlinePayment" />
        </NoData>
      }
    />
  );
}

const styles = StyleSheet.create({ row: { flexDirection: 'row', gap: space.xs }, half: { flex: 1 } });

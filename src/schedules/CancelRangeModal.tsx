/*
 * Collects a customer and a range of days in a sheet and passes them to the `cancel` function of
 * the parent, which decides what is cancelled. The sheet closes only after a success, and the
 * parent is told last.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { DateField } from '../components/form/DateField';
import { FormSheet } from '../components/form/FormSheet';
import { useText } from '../core/i18n';
import { showToast } from '../core/messages';
import type { ActionResult } from '../core/server/serverCalls';
import { space } from '../core/theme';
import { CustomerSelect } from '../customers/CustomerSelect';
import { useActiveCustomers } from '../customers/useActiveCustomers';

type Props = {
  visible: boolean;
  /** Also called after cancelling. */
  onClose: () => void;
  title: string;
  submitTitle: string;
  /** The initial start and end of the range. */
  date: Date;
  /**
   * A result without `success` leaves the sheet open with its input.
   */
  cancel: (range: { customerId: number; startDate: Date; endDate: Date }) => Promise<ActionResult>;
  /**
   * Called after `onClose`, and only if the cancelling succeeded.
   */
  onCancelled: () => void;
};

/** Cancels a customer's leaves or bookings in a range of days. */
export function CancelRangeModal({ visible, onClose, title, submitTitle, date, cancel, onCancelled }: Props) {
  const t = useText();
  const customers = useActiveCustomers();
  // Both ends start on the same day. `date` is read only at the first render, so another value
  // needs a newly mounted sheet.
  const [startDate, setStart] = useState(date);
  const [endDate, setEnd] = useState(date);
  const [customerId, choose] = useState<number>();

  async function submit() {
    // The customer's field has no error mark here, so the toast is the only hint.
    if (customerId === undefined) return showToast(t('validation.pleaseSelectCus'));
    const { success, message } = await cancel({ customerId, startDate, endDate });
    if (!success) return;
    // The result's own message comes first, and the general text replaces it only if it is null or
    // undefined.
    showToast(message ?? t('message.recordsUpdated'));
    onClose();
    onCancelled();
  }

  return (
    <FormSheet visible={visible} onClose={onClose} title={title} submitTitle={submitTitle} onSubmit={submit} danger>
      <View style={styles.pair}>
        <DateField label={t('label.fromDate')} required value={startDate} onChange={setStart} boxStyle={styles.half} />
        <DateField label={t('label.toDate')} required value={endDate} onChange={setEnd} boxStyle={styles.half} />
      </View>
      <CustomerSelect data={customers} value={customerId} onChange={choose} />
    </FormSheet>
  );
}

const styles = StyleSheet.create({
  pair: { flexDirection: 'row', gap: space.s, marginTop: -space.s },
  half: { flex: 1 },
});

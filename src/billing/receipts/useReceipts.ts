import { useState } from 'react';
import { type DateRange, quickDateRange } from '../../components/form/quickDates';
import { useList } from '../../components/list/useList';
import { useText } from '../../core/i18n';
import { askToDelete, showToast } from '../../core/messages';
import {
  approvedReceipt,
  getPaymentReceiptDetails,
  type PaymentReceipt,
  type ReceiptStatus,
  rejectPaymentReceipt,
} from './paymentReceiptActions';

export type ReceiptFilter = DateRange & { customerId?: number | null; status?: ReceiptStatus };

/** Today's, or with those since the day of a notice that leads here. */
export const receiptsSince = (startDate?: Date | ''): ReceiptFilter => ({ ...quickDateRange('today'), ...(startDate && { startDate }) });

/** The receipts that a filter finds, and the dairy's decision on each. */
export function useReceipts(filter: ReceiptFilter, { goesBack }: { goesBack: boolean }) {
  const t = useText();
  const { startDate, endDate, customerId, status } = filter;
  const { rows, changeRows, ...list } = useList<PaymentReceipt>(
    (page, isBGCall) => getPaymentReceiptDetails({ startDate, endDate, customerId, status, page, isBGCall }),
    { wanted: filter, goesBack },
  );
  /** The one whose payment is being recorded. */
  const [approving, setApproving] = useState<PaymentReceipt>();
  /** Paid for, but their status could not be read since: until it is, they are not approved again. */
  const [unread, setUnread] = useState<number[]>([]);

  const show = (receipt: PaymentReceipt) =>
    changeRows((held) => held.map((row) => (row.id === receipt.id ? { ...row, status: receipt.status } : row)));

  async function readAgain(id: number) {
    setUnread((held) => [...held, id]);
    const { success, paymentReceipt } = await approvedReceipt({ id });
    if (!success) return;
    setUnread((held) => held.filter((one) => one !== id));
    show(paymentReceipt);
  }

  async function reject(id: number) {
    const { success, message, paymentReceipt } = await rejectPaymentReceipt({ id });
    if (!success) return;
    if (message) showToast(message);
    show(paymentReceipt);
  }

  return {
    list,
    rows,
    approving,
    approve: (receipt: PaymentReceipt) => (unread.includes(receipt.id) ? void readAgain(receipt.id) : setApproving(receipt)),
    endApproval: () => setApproving(undefined),
    readAgain,
    askToReject: ({ id, customer_name }: PaymentReceipt) =>
      askToDelete({ whom: customer_name, message: t('message.confirmRejectMsg'), yes: t('btn.yesReject'), onYes: () => reject(id) }),
  };
}

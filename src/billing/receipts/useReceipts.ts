import { useState } from 'react';
import { useList } from '../../components/list/useList';
import { useOpening } from '../../components/window/useOpening';
import { useText } from '../../core/i18n';
import { askToDelete, showToast } from '../../core/messages';
import {
  approvedReceipt,
  getPaymentReceiptDetails,
  type PaymentReceipt,
  type ReceiptFilter,
  rejectPaymentReceipt,
} from './paymentReceiptActions';

/** The initial filter: the receipts of today, or those since the day of the notification that opened the screen. */
export function receiptsSince(startDate?: Date | ''): ReceiptFilter {
  const now = new Date();
  return { startDate: startDate || now, endDate: now };
}

/** Loads the receipts that match the filter, and approves or rejects them. */
export function useReceipts(filter: ReceiptFilter, { goesBack }: { goesBack: boolean }) {
  const t = useText();
  const { rows, changeRows, ...list } = useList<PaymentReceipt>(
    (page, isBGCall) => getPaymentReceiptDetails({ ...filter, page, isBGCall }),
    { wanted: filter, goesBack },
  );
  /** The payment form for a receipt. */
  const approval = useOpening<PaymentReceipt>();
  /** Receipts whose payment was recorded, but whose new status has not loaded. Approving them again only retries that. */
  const [outdated, setOutdated] = useState<number[]>([]);

  const show = (receipt: PaymentReceipt) =>
    changeRows((held) => held.map((row) => (row.id === receipt.id ? { ...row, status: receipt.status } : row)));

  async function updateStatus(id: number) {
    setOutdated((held) => [...held, id]);
    const { success, paymentReceipt } = await approvedReceipt({ id });
    if (!success) return;
    setOutdated((held) => held.filter((one) => one !== id));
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
    approval,
    approve: (receipt: PaymentReceipt) => (outdated.includes(receipt.id) ? void updateStatus(receipt.id) : approval.open(receipt)),
    updateStatus,
    askToReject: ({ id, customer_name }: PaymentReceipt) =>
      askToDelete({ whom: customer_name, message: t('message.confirmRejectMsg'), yes: t('btn.yesReject'), onYes: () => reject(id) }),
  };
}

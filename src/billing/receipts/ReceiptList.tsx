import type { ReactElement, ReactNode } from 'react';
import { EndOfList } from '../../components/list/EndOfList';
import { List } from '../../components/list/List';
import { readDate } from '../../core/Lib/dates';
import type { Tone } from '../../core/theme';
import { ReceivePaymentModal } from '../ReceivePaymentModal';
import type { ReceiptFilter } from './paymentReceiptActions';
import { ReceiptCard } from './ReceiptCard';
import { useReceipts } from './useReceipts';

type Props = {
  /** A new object reloads the list, even with equal values. */
  filter: ReceiptFilter;
  /** Whether a failed load closes the screen. */
  goesBack?: boolean;
  panel?: ReactNode;
  empty: ReactElement;
  approvedTone: Tone;
};

/** A list of uploaded receipts. Approving one opens the payment form, where only its mode and remark can be changed. */
export function ReceiptList({ filter, goesBack = false, panel, empty, approvedTone }: Props) {
  const { list, rows, approval, approve, updateStatus, askToReject } = useReceipts(filter, { goesBack });
  return (
    <>
      <List
        list={list}
        data={rows}
        keyExtractor={({ id }) => String(id)}
        panel={panel}
        renderItem={(receipt) => <ReceiptCard receipt={receipt} approvedTone={approvedTone} onApprove={approve} onReject={askToReject} />}
        empty={empty}
        end={<EndOfList />}
      />
      {approval.render((window, receipt) => (
        <ReceivePaymentModal
          {...window}
          receiptId={receipt.id}
          receiptReceiveDate={readDate(receipt.date)}
          customerId={receipt.milkman_buyer_customer_id}
          customerName={receipt.customer_name}
          mobileNo={receipt.mobile_no}
          amount={receipt.amount}
          remark={receipt.note}
          mode="onl"
          callback={() => void updateStatus(receipt.id)}
        />
      ))}
    </>
  );
}

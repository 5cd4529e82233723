import { useState } from 'react';
import { useToday } from '../../components/useToday';
import { Permission } from '../../core/Permission';
import type { PaymentDates } from '../../core/slices/bcPaymentDate';
import { useAppSelector } from '../../core/store';
import { datesToRemember, openingDates } from './payment';
import { setBCPaymentDate } from './paymentActions';

type Start = { receiptId?: number; receiptReceiveDate?: Date; invoiceMonthDate?: Date };

/** The two dates of the payment form. Picked dates are remembered for the next form. */
export function usePaymentDates({ receiptId, receiptReceiveDate, invoiceMonthDate }: Start) {
  const remembered = useAppSelector((state) => state.bcPaymentDate);
  const mayChange = receiptId === undefined && Permission.canReceivePaymentOtherThanToday();
  const today = useToday();
  const [sentOn, setSentOn] = useState<Date>();
  const now = sentOn ?? today;
  const [picked, setPicked] = useState<PaymentDates>({});
  const dates = { ...openingDates({ now, remembered, mayChange, receiptDate: receiptReceiveDate, invoiceMonthDate }), ...picked };
  const pick = (name: keyof PaymentDates) => (day: Date) => {
    setPicked({ ...picked, [name]: day });
    setBCPaymentDate(datesToRemember(remembered, name, day, now));
  };
  /** While a payment has no response, keeps today's dates after midnight: with other dates, a retry would count as another payment. */
  const keepToday = (isLost = false) => setSentOn(isLost ? now : undefined);
  return { ...dates, mayChange, keepToday, onReceiveDate: pick('payReceiveDate'), onTillDate: pick('date') };
}

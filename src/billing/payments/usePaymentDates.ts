import { useState } from 'react';
import { useToday } from '../../components/useToday';
import { Permission } from '../../core/Permission';
import type { PaymentDates } from '../../core/slices/bcPaymentDate';
import { useAppSelector } from '../../core/store';
import { atTimeOf, openingDates, rememberedAfter } from './payment';
import { setBCPaymentDate } from './paymentActions';

type Start = { receiptId?: number; receiptReceiveDate?: Date; invoiceMonthDate?: Date };

/** The two dates of a payment. One that is picked is there again in the next form. */
export function usePaymentDates({ receiptId, receiptReceiveDate, invoiceMonthDate }: Start) {
  const remembered = useAppSelector((state) => state.bcPaymentDate);
  const mayChange = receiptId === undefined && Permission.canReceivePaymentOtherThanToday();
  const now = useToday();
  const [before] = useState(remembered);
  const [picked, setPicked] = useState<PaymentDates>({});
  const dates = { ...openingDates({ now, remembered: before, mayChange, receiptDate: receiptReceiveDate, invoiceMonthDate }), ...picked };
  const pick = (name: keyof PaymentDates) => (day: Date) => {
    setPicked({ ...picked, [name]: name === 'payReceiveDate' ? atTimeOf(day, now) : day });
    setBCPaymentDate(rememberedAfter(remembered, name, day, now));
  };
  return { ...dates, mayChange, onReceiveDate: pick('payReceiveDate'), onTillDate: pick('date') };
}

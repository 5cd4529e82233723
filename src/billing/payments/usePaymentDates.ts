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
  const now = useToday();
  const [picked, setPicked] = useState<PaymentDates>({});
  const dates = { ...openingDates({ now, remembered, mayChange, receiptDate: receiptReceiveDate, invoiceMonthDate }), ...picked };
  const pick = (name: keyof PaymentDates) => (day: Date) => {
    setPicked({ ...picked, [name]: day });
    setBCPaymentDate(datesToRemember(remembered, name, day, now));
  };
  return { ...dates, mayChange, onReceiveDate: pick('payReceiveDate'), onTillDate: pick('date') };
}

import { useEffect } from 'react';
import { useToday } from '../../components/useToday';
import { calenderDFormat } from '../../core/Lib/dates';
import type { SellerPaymentDates } from '../../core/slices/milkCollection/mcPaymentDate';
import { store, useAppSelector } from '../../core/store';
import { setMCPaymentDate } from './mcPaymentActions';

const remember = (picked: SellerPaymentDates) => setMCPaymentDate({ ...store.getState().milkCollection.mcPaymentDate, ...picked });

/** The two dates of a payment. One that is picked is there again for the next seller, as is the last day of a report. */
export function useSellerPaymentDates(billDate?: Date) {
  const today = useToday();
  const { date = billDate ?? today, payDate = today } = useAppSelector((state) => state.milkCollection.mcPaymentDate);

  useEffect(() => {
    if (billDate) remember({ date: billDate });
  }, [billDate]);

  return {
    date,
    payDate,
    onBillDate: (day: Date) => remember({ date: day }),
    // Who picks today wants the day of the payment, tomorrow too.
    onPayDate: (day: Date) => remember({ payDate: calenderDFormat(day) === calenderDFormat(today) ? undefined : day }),
  };
}

import { useEffectEvent, useLayoutEffect } from 'react';
import { useToday } from '../../components/useToday';
import { calenderDFormat } from '../../core/Lib/dates';
import type { SellerPaymentDates } from '../../core/slices/milkCollection/mcPaymentDate';
import { store, useAppSelector } from '../../core/store';
import { setMCPaymentDate } from './mcPaymentActions';

/** The two dates of a seller's payment. Picked dates are remembered for the next payment, and so is the last day of a report. */
export function useSellerPaymentDates(billDate?: Date) {
  const today = useToday();
  const { date = today, payDate = today } = useAppSelector((state) => state.milkCollection.mcPaymentDate);
  const remember = (name: keyof SellerPaymentDates) => (day: Date) => {
    // Today is not remembered: if the user picks it, the next day's form should start with that day.
    const picked = calenderDFormat(day) === calenderDFormat(today) ? undefined : day;
    setMCPaymentDate({ ...store.getState().milkCollection.mcPaymentDate, [name]: picked });
  };
  const proposeBillDate = useEffectEvent(() => billDate && remember('date')(billDate));
  // Only at the opening: the closed form is still there when the dates of the report change.
  useLayoutEffect(() => void proposeBillDate(), []);

  return { date, payDate, onBillDate: remember('date'), onPayDate: remember('payDate') };
}

import { useEffect, useMemo, useRef, useState } from 'react';
import { useUpdate } from '../../components/useUpdate';
import type { DayShift } from '../../core/slices/milkCollection/buyTypes';
import { useAppSelector } from '../../core/store';
import { type Attendance, getAttendance } from '../mcBuyMilkActions';

const unknown: Attendance = {
  morning_absent_sellers: [],
  evening_absent_sellers: [],
  morning_present_sellers_count: 0,
  evening_present_sellers_count: 0,
};

/** Returns the active sellers in their order, and those who have not come yet. Both shifts of a day load together. */
export function useAttendance(date: Date, shift: DayShift) {
  const all = useAppSelector((state) => state.milkCollection.sellers.sellers);
  const sellers = useMemo(() => all.filter(({ active }) => active), [all]);
  const [attendance, setAttendance] = useState(unknown);
  const [attempt, setAttempt] = useState(1);

  const load = useUpdate(async (isBGCall) => {
    const result = await getAttendance({ date, isBGCall });
    if (result.success) setAttendance(result.data);
    return result;
  });
  /** The day that was requested with the wait dialog. Reloads, such as after a lost response, run in the background. */
  const requestedDay = useRef<Date>(undefined);
  const hasSellers = sellers.length > 0;
  // biome-ignore lint/correctness/useExhaustiveDependencies: reloads for another day, and for other sellers
  useEffect(() => {
    if (!hasSellers) return;
    void load(requestedDay.current === date);
    requestedDay.current = date;
  }, [all, date, hasSellers, attempt]);

  const missing = attendance[`${shift}_absent_sellers`];
  const absent = useMemo(() => {
    const ids = new Set(missing);
    return sellers.filter(({ id }) => ids.has(id));
  }, [sellers, missing]);

  return {
    sellers,
    absent,
    /** Undefined until the attendance has loaded. */
    present: attendance === unknown ? undefined : attendance[`${shift}_present_sellers_count`],
    /** Call after a purchase. Marks the seller as present without a reload, unless the attendance has not loaded yet. */
    noteVisit(sellerId: number) {
      if (attendance === unknown) return setAttempt(attempt + 1);
      setAttendance((held) => {
        const ids = held[`${shift}_absent_sellers`];
        if (!ids.includes(sellerId)) return held;
        return {
          ...held,
          [`${shift}_absent_sellers`]: ids.filter((id) => id !== sellerId),
          [`${shift}_present_sellers_count`]: held[`${shift}_present_sellers_count`] + 1,
        };
      });
    },
  };
}

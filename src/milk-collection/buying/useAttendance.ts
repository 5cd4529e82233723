import { useEffect, useEffectEvent, useMemo, useRef, useState } from 'react';
import { useReturn } from '../../components/useReturn';
import type { DayShift } from '../../core/slices/milkCollection/buyTypes';
import { useAppSelector } from '../../core/store';
import { type Attendance, getAttendance } from '../mcBuyMilkActions';

const unknown: Attendance = {
  morning_absent_sellers: [],
  evening_absent_sellers: [],
  morning_present_sellers_count: 0,
  evening_present_sellers_count: 0,
};

/** Everybody who may bring milk, in their order, and who of them has not come yet. It loads for each day, not for each shift. */
export function useAttendance(date: Date, shift: DayShift) {
  const all = useAppSelector((state) => state.milkCollection.sellers.sellers);
  const sellers = useMemo(() => all.filter(({ active }) => active), [all]);
  const [attendance, setAttendance] = useState(unknown);
  const [attempt, setAttempt] = useState(1);

  /** The day that the user has waited for. Loaded anew, such as after a lost answer, it must not hold up whoever goes on buying. */
  const awaited = useRef<Date>(undefined);
  const isMissing = useRef(false);
  const load = useEffectEvent(async () => {
    const isBGCall = awaited.current === date;
    awaited.current = date;
    const answer = await getAttendance({ date, isBGCall });
    isMissing.current = !answer.success && !answer.isCancelReq;
    if (answer.success) setAttendance(answer.data);
  });
  useReturn((_, isRetry) => {
    if (isRetry && isMissing.current) void load();
  });
  const isAnybodyThere = sellers.length > 0;
  // biome-ignore lint/correctness/useExhaustiveDependencies: it is for another day, or for other sellers
  useEffect(() => {
    if (isAnybodyThere) void load();
  }, [all, date, isAnybodyThere, attempt]);

  const missing = attendance[`${shift}_absent_sellers`];
  const absent = useMemo(() => {
    const ids = new Set(missing);
    return sellers.filter(({ id }) => ids.has(id));
  }, [sellers, missing]);

  return {
    sellers,
    absent,
    /** Nothing until that is known. */
    present: attendance === unknown ? undefined : attendance[`${shift}_present_sellers_count`],
    /** Something was bought: that needs no load, unless there was none yet. */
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

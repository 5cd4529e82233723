import { useEffect, useState } from 'react';
import { AppState } from 'react-native';
import { useToday } from '../../components/useToday';
import { calenderDFormat, isDayTime } from '../../core/Lib/dates';
import type { DayShift } from '../../core/slices/milkCollection/buyTypes';

const shiftNow = (): DayShift => (isDayTime() ? 'morning' : 'evening');

/**
 * The day and the shift of the milk. Until somebody picks others they move on whenever the user comes back: else the
 * evening's milk is entered as the morning's. To pick what is now is no pick, and that of a shift ends with its day.
 */
export function useShift() {
  const today = useToday();
  const [now, setNow] = useState(shiftNow);
  const [picked, setPicked] = useState<{ date?: Date; shift?: DayShift; on?: Date }>({});
  useEffect(() => {
    const listening = AppState.addEventListener('change', () => setNow(shiftNow()));
    return () => listening.remove();
  }, []);

  return {
    date: picked.date ?? today,
    shift: (picked.on === today && picked.shift) || now,
    pickDate: (date: Date) => setPicked({ ...picked, date: calenderDFormat(date) === calenderDFormat(today) ? undefined : date }),
    pickShift: (shift: DayShift) => setPicked({ ...picked, shift: shift === now ? undefined : shift, on: today }),
  };
}

import { useEffect, useState } from 'react';
import { AppState } from 'react-native';
import { useToday } from '../../components/useToday';
import { calenderDFormat, isDayTime } from '../../core/Lib/dates';
import type { DayShift } from '../../core/slices/milkCollection/buyTypes';

const shiftNow = (): DayShift => (isDayTime() ? 'morning' : 'evening');

/**
 * Returns the date and shift for purchases. By default these are the current ones, updated whenever the user returns to the app. Otherwise,
 * the evening's milk could be recorded for the morning. Picking the current date or shift restores the default. A picked shift only lasts
 * until midnight.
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

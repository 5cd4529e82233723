import { useEffect, useState } from 'react';
import { AppState } from 'react-native';
import { calenderDFormat } from '../core/Lib/dates';

/** Today's date. It changes at midnight on a screen that stays open. */
export function useToday() {
  const [today, setToday] = useState(() => new Date());
  useEffect(() => {
    const look = () => setToday((held) => (calenderDFormat(held) === calenderDFormat(new Date()) ? held : new Date()));
    const listening = AppState.addEventListener('change', look);
    const minute = setInterval(look, 60_000);
    return () => {
      listening.remove();
      clearInterval(minute);
    };
  }, []);
  return today;
}

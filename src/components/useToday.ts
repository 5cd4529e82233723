import { useEffect, useState } from 'react';
import { AppState } from 'react-native';
import { calenderDFormat } from '../core/Lib/dates';

/** The day it is, also on a screen that was left open overnight. */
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

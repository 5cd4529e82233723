import { useEffect, useState } from 'react';
import { AppState } from 'react-native';
import { calenderDFormat } from '../core/Lib/dates';

/** The day on which a screen opened, or on which the user came back to it: it may have been left open overnight. */
export function useToday() {
  const [today, setToday] = useState(() => new Date());
  useEffect(() => {
    const look = () => setToday((held) => (calenderDFormat(held) === calenderDFormat(new Date()) ? held : new Date()));
    const listening = AppState.addEventListener('change', look);
    return () => listening.remove();
  }, []);
  return today;
}

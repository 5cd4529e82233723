/*
 * Shows a calendar with a single selected day and dots, a foldable one in which several days can
 * be picked, and a video card.
 */
import { useState } from 'react';
import { ScrollView } from 'react-native';
import { CardLayout } from '../components/CardLayout';
import { MonthCalendar } from '../components/MonthCalendar';
import { PlayYoutube } from '../components/PlayYoutube';
import { calenderDFormat, getFutureDate } from '../core/Lib/dates';

export function Calendar() {
  // The same text is the first selected day and a key of dots, so both must come from
  // calenderDFormat.
  const today = calenderDFormat();
  // Both onDay and onMove replace this value, so exactly one day is selected.
  const [day, setDay] = useState(today);
  // Works as a set: picking a day that is already in it removes the day, so none occurs twice.
  const [days, setDays] = useState<string[]>([]);
  return (
    <ScrollView>
      <CardLayout>
        <MonthCalendar
          selected={[day]}
          onDay={setDay}
          onMove={setDay}
          dots={{ [today]: ['mediumvioletred'], [calenderDFormat(getFutureDate(2))]: ['mediumvioletred', 'lightskyblue', 'indigo'] }}
        />
      </CardLayout>
      <CardLayout>
        <MonthCalendar
          foldable
          min={new Date()}
          selected={days}
          onDay={(picked) => setDays(days.includes(picked) ? days.filter((one) => one !== picked) : [...days, picked])}
        />
      </CardLayout>
      <CardLayout>
        <PlayYoutube topic="onlinePayment" />
      </CardLayout>
    </ScrollView>
  );
}

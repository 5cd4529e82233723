/*
 * Shows two form calendars in cards: one with a single selected day and counted marks, and a
 * foldable one from today on, where toggled works out the new list of picked days.
 */
import { useState } from 'react';
import { CardLayout } from '../components/CardLayout';
import { MonthCalendar } from '../components/form/MonthCalendar';
import { calenderDFormat, getFutureDate } from '../core/Lib/dates';
import { toggled } from '../core/Lib/values';

export function Calendars() {
  // Also a key of marks.count, which gives today 1 and the day from getFutureDate(2) 3.
  const today = calenderDFormat();
  const [day, setDay] = useState(today);
  const [days, setDays] = useState<string[]>([]);
  return (
    <>
      <CardLayout>
        <MonthCalendar
          selected={[day]}
          onDay={setDay}
          onMove={setDay}
          marks={{
            title: 'Leaves',
            count: { [today]: 1, [calenderDFormat(getFutureDate(2))]: 3 },
            colors: ['mediumvioletred', 'lightskyblue', 'indigo'],
          }}
        />
      </CardLayout>
      <CardLayout>
        <MonthCalendar foldable min={new Date()} selected={days} onDay={(picked) => setDays(toggled(days, picked))} />
      </CardLayout>
    </>
  );
}

import dayjs, { type Dayjs } from 'dayjs';
import { useId, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useText } from '../../core/i18n';
import { calenderDFormat, dateHFormat } from '../../core/Lib/dates';
import { useBrand, useBrandTone } from '../../core/side';
import { color, radius, size } from '../../core/theme';
import { AppText, littleLarger } from '../AppText';
import { IconButton } from '../IconButton';
import { describedBy, Press, selectedProps } from '../Press';

type Props = {
  /** The selected days in the format of `calenderDFormat`. The calendar opens on the first one, unless `opensOn` is set. */
  selected: readonly string[];
  opensOn?: Date;
  onDay: (day: string) => void;
  /** Called by the arrows, with the first day of the month that they lead to, or of the week while folded. */
  onMove?: (firstDay: string) => void;
  /** Dots below the days: `count` for each day, but no more than there are colours. Screen readers say the title and the count. */
  marks?: { title: string; count: Record<string, number>; colors: readonly string[] };
  min?: Date;
  max?: Date;
  /** Shows one week at first, with a handle that opens the whole month. */
  foldable?: boolean;
  /** Adds a button that selects today. */
  hasToday?: boolean;
};

/** A month to choose days from. Weeks begin on Monday. */
export function MonthCalendar({ selected, opensOn, onDay, onMove, marks, min, max, foldable = false, hasToday = false }: Props) {
  const t = useText();
  const brand = useBrand();
  const brandTone = useBrandTone();
  const id = useId();
  const [folded, setFolded] = useState(foldable);
  const [shown, setShown] = useState(() => dayjs(opensOn ?? selected[0]));
  const span = folded ? 'week' : 'month';
  const first = folded ? startOfWeek(shown) : shown.startOf('month');
  const days = Array.from({ length: folded ? 7 : shown.daysInMonth() }, (_, index) => first.add(index, 'day'));
  const earliest = min && calenderDFormat(min);
  const latest = max && calenderDFormat(max);

  const arrow = (by: 1 | -1) => {
    const goal = first.add(by, span);
    const isOut = by < 0 ? min && !goal.endOf(span).isAfter(min) : max && goal.isAfter(max);
    return (
      <IconButton
        repeats
        label={goal.format(folded ? 'DD MMM' : 'MMMM YYYY')}
        name={by < 0 ? 'chevron-left' : 'chevron-right'}
        size={30}
        disabled={Boolean(isOut)}
        onPress={() => {
          setShown(goal);
          onMove?.(calenderDFormat(goal.toDate()));
        }}
      />
    );
  };

  return (
    <View style={styles.calendar}>
      <View style={styles.head}>
        {arrow(-1)}
        <AppText kind="strong" maxFontSizeMultiplier={littleLarger}>
          {shown.format('MMMM YYYY')}
        </AppText>
        {hasToday && (
          <Press
            accessibilityLabel={t('btn.today')}
            onPress={() => {
              setShown(dayjs());
              onDay(calenderDFormat());
            }}
            style={styles.today}
          >
            <AppText kind="strong" tone={brandTone} maxFontSizeMultiplier={littleLarger}>
              {t('btn.today')}
            </AppText>
          </Press>
        )}
        {arrow(1)}
      </View>
      <View style={styles.days}>
        {weekdays.map((name) => (
          <AppText key={name} kind="note" tone="inkSoft" align="center" maxFontSizeMultiplier={littleLarger} style={styles.weekday}>
            {name}
          </AppText>
        ))}
        <View style={{ width: `${first.diff(startOfWeek(first), 'day') * SEVENTH}%` }} />
        {days.map((date) => {
          const day = calenderDFormat(date.toDate());
          const isChosen = selected.includes(day);
          const marked = marks?.count[day] ?? 0;
          const told = marked > 0 ? `${marks?.title}: ${marked}` : undefined;
          const isOut = (earliest !== undefined && day < earliest) || (latest !== undefined && day > latest);
          return (
            <Press
              key={day}
              accessibilityLabel={dateHFormat(day)}
              {...selectedProps(isChosen)}
              {...describedBy(id + day, told)}
              disabled={isOut}
              onPress={() => onDay(day)}
              style={styles.cell}
            >
              <View style={[styles.day, isChosen && { backgroundColor: brand }, day === calenderDFormat() && { borderColor: brand }]}>
                <AppText tone={isChosen ? 'white' : 'ink'} style={isChosen && styles.bold}>
                  {date.date()}
                </AppText>
              </View>
              <View
                id={id + day}
                role={told === undefined ? undefined : 'img'}
                aria-label={told}
                style={[styles.dots, isChosen && styles.inside]}
              >
                {marks?.colors.slice(0, marked).map((tint) => (
                  <View key={tint} style={[styles.dot, { backgroundColor: isChosen ? color.white : tint }]} />
                ))}
              </View>
            </Press>
          );
        })}
      </View>
      {foldable && (
        <Press
          accessibilityLabel={shown.format('MMMM YYYY')}
          aria-expanded={!folded}
          onPress={() => setFolded(!folded)}
          style={styles.grip}
        >
          <View style={[styles.knob, { backgroundColor: brand }]} />
        </Press>
      )}
    </View>
  );
}

const startOfWeek = (date: Dayjs) => date.startOf('day').subtract((date.day() + 6) % 7, 'day');
const weekdays = ['Mon', 'Tue', 'Wed', 'Thu', 'Fri', 'Sat', 'Sun'];

/** Rounded down, so that phones don't wrap the seventh day to the next line. */
const SEVENTH = 14.28;

const styles = StyleSheet.create({
  calendar: { width: '100%', maxWidth: 480, alignSelf: 'center', backgroundColor: color.white },
  head: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  today: { minHeight: size.touch, justifyContent: 'center' },
  days: { flexDirection: 'row', flexWrap: 'wrap' },
  weekday: { width: `${SEVENTH}%` },
  cell: { width: `${SEVENTH}%`, height: size.touch, alignItems: 'center', justifyContent: 'center' },
  day: {
    width: 36,
    height: 36,
    borderWidth: 1,
    borderColor: 'transparent',
    borderRadius: radius.round,
    alignItems: 'center',
    justifyContent: 'center',
  },
  bold: { fontWeight: '700' },
  dots: { height: 6, flexDirection: 'row', gap: 2 },
  // The dots of a selected day are white and lie on its disc, where their own colours would not stand out.
  inside: { transform: [{ translateY: -9 }] },
  dot: { width: 6, height: 6, borderRadius: 3 },
  grip: { height: 30, alignItems: 'center', justifyContent: 'center' },
  knob: { width: 44, height: 5, borderRadius: radius.round },
});

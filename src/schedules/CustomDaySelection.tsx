/*
 * Draws seven day buttons and reports the whole new selection through `onChange`. It holds no
 * state: the parent passes `customDays` back in, and that alone decides which buttons are filled.
 * A tap on a chosen day removes it, and a tap on another day adds it.
 */
import { StyleSheet, View } from 'react-native';
import { AppText } from '../components/AppText';
import { Press } from '../components/Press';
import { textOf, useText } from '../core/i18n';
import { color, radius, size, space } from '../core/theme';

type Props = { customDays: number[]; onChange: (days: number[]) => void };

/** Lets the user choose weekdays. `customDays` is sorted, and 0 is Sunday. */
export function CustomDaySelection({ customDays, onChange }: Props) {
  useText(); // Renders again when the language changes.
  return (
    <View style={styles.days}>
      {[0, 1, 2, 3, 4, 5, 6].map((day) => {
        const isChosen = customDays.includes(day);
        // A new array without this day. With [1, 5], a tap on 3 gives [1, 5, 3], sorted to [1, 3,
        // 5]; a tap on 5 gives [1]. The default sort compares as text, which is right here because
        // each day is a single digit. The prop itself is not changed.
        const others = customDays.filter((one) => one !== day);
        return (
          <Press
            key={day}
            accessibilityRole="checkbox"
            accessibilityLabel={textOf('schedule', `day-${day}`)}
            aria-checked={isChosen}
            onPress={() => onChange(isChosen ? others : [...others, day].sort())}
            style={[styles.day, isChosen && styles.chosen]}
          >
            <AppText kind="note" tone={isChosen ? 'white' : 'ink'} style={styles.name}>
              {textOf('schedule', `day-${day}`).toUpperCase()}
            </AppText>
          </Press>
        );
      })}
    </View>
  );
}

const styles = StyleSheet.create({
  days: { flexDirection: 'row', flexWrap: 'wrap', gap: space.xs, marginTop: space.s },
  day: {
    // Two rows of four and three.
    width: '23.5%',
    minHeight: size.touch - 4,
    paddingHorizontal: space.xs,
    borderWidth: 1,
    borderRadius: radius.control,
    borderColor: color.brandDark,
    alignItems: 'center',
    justifyContent: 'center',
  },
  chosen: { backgroundColor: color.brandDark },
  name: { fontWeight: '700' },
});

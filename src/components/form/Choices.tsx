import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { useBrandDark, useBrandPale } from '../../core/side';
import { color, radius, size, space } from '../../core/theme';
import { AppText } from '../AppText';
import { Icon } from '../Icon';
import { Press } from '../Press';
import { longestWord } from '../textWidth';
import type { Choice } from '../window/PickerDialog';

type Props<Id> = {
  /** The name of the group, for screen readers. */
  label: string;
  /** Also shows the label above the choices. */
  hasCaption?: boolean;
  data: readonly Choice<Id>[];
  value?: Id;
  onChange: (id: Id) => void;
  style?: StyleProp<ViewStyle>;
};

/** Two to four choices side by side, one of which is selected. Four take two rows. */
export function Choices<Id>({ label, hasCaption = false, data, value, onChange, style }: Props<Id>) {
  const tint = useBrandDark();
  const pale = useBrandPale();
  const isInRows = data.length > 3 || (data.length === 3 && data.some(({ name }) => longestWord(name) * SMALLEST > THIRD));
  const chosen = { borderWidth: 2, borderColor: tint, backgroundColor: pale };
  return (
    <>
      {hasCaption && (
        <AppText kind="strong" style={styles.caption}>
          {label}
        </AppText>
      )}
      <View role="radiogroup" aria-label={label} style={[styles.group, style]}>
        {data.map(({ id, name }) => (
          <Press
            repeats
            key={name}
            accessibilityRole="radio"
            accessibilityLabel={name}
            aria-checked={id === value}
            onPress={() => onChange(id)}
            style={[styles.chip, isInRows && styles.half, id === value && chosen]}
          >
            {id === value && (
              <View style={[styles.tick, { backgroundColor: tint }]}>
                <Icon name="check" size={13} color={color.white} />
              </View>
            )}
            <AppText align="center" room={data.length === 3 && !isInRows ? THIRD : HALF} style={id === value && styles.bold}>
              {name}
            </AppText>
          </Press>
        ))}
      </View>
    </>
  );
}

/** The width of a text on the narrowest phone, with two or three choices side by side. */
const HALF = 105;
const THIRD = 85;
/** If a word doesn't fit a third at this font size, three choices take two rows. */
const SMALLEST = 11;

const styles = StyleSheet.create({
  caption: { marginTop: space.l, marginBottom: space.s },
  group: { flexDirection: 'row', flexWrap: 'wrap', gap: space.s },
  chip: {
    // Equal columns, which don't change with the selection.
    flex: 1,
    minWidth: size.touch,
    minHeight: size.touch,
    paddingHorizontal: space.xs,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderRadius: radius.control,
    borderColor: color.line,
    backgroundColor: color.white,
  },
  half: { flexBasis: '40%' },
  // On the corner of the frame, away from the text.
  tick: { position: 'absolute', top: -8, right: -6, padding: 2, borderRadius: radius.round },
  bold: { fontWeight: '700' },
});

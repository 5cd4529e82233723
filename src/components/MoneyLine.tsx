import { StyleSheet, View } from 'react-native';
import { money } from '../core/Lib/numbers';
import { color, space } from '../core/theme';
import { AppText } from './AppText';

type Props = {
  label: string;
  /** A plain number. Left out if the parts follow below. */
  value?: number | string;
  /** A part of the line above. */
  isPart?: boolean;
  /** The result, in large type and with a ₹. */
  isTotal?: boolean;
};

/** One line of a calculation: a label on the left, a number on the right. */
export const MoneyLine = ({ label, value, isPart = false, isTotal = false }: Props) => (
  <View style={[styles.line, isPart && styles.part, isTotal && styles.total]}>
    <AppText kind={isTotal ? 'title' : isPart ? 'note' : 'body'} tone={isPart ? 'inkSoft' : 'ink'} style={styles.label}>
      {label}
    </AppText>
    {value !== undefined && (
      <AppText kind={isTotal ? 'heading' : isPart ? 'note' : 'body'} align="right" style={styles.figure}>
        {isTotal ? money(value) : value}
      </AppText>
    )}
  </View>
);

const styles = StyleSheet.create({
  line: { minHeight: 26, flexDirection: 'row', alignItems: 'center', gap: space.s },
  part: { minHeight: 22, paddingLeft: space.m },
  total: { marginTop: space.xs, paddingTop: space.xs, borderTopWidth: 1, borderColor: color.line },
  label: { flex: 1 },
  figure: { fontVariant: ['tabular-nums'] },
});

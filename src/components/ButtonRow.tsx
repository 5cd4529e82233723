import { Children, cloneElement, type ReactElement } from 'react';
import { StyleSheet, View, type ViewStyle } from 'react-native';
import { space } from '../core/theme';

type Props = { children: ReactElement<{ style?: ViewStyle }>[] };

/** The buttons at the foot of a dialog, side by side and equally large, also where one of the titles takes two lines. */
export const ButtonRow = ({ children }: Props) => (
  <View style={styles.row}>{Children.map(children, (button) => cloneElement(button, { style: styles.part }))}</View>
);

/** The foot of a sheet that changes something: the button that closes it, and the main one twice as wide. */
export const SheetButtons = ({ children }: Props) =>
  Children.map(children, (button, index) => cloneElement(button, { style: index === 0 ? styles.part : styles.main }));

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: space.s, marginTop: space.s },
  // Half a small phone has to hold a title in any language.
  part: { flex: 1, paddingHorizontal: space.s },
  main: { flex: 2 },
});

import { Children, cloneElement, type ReactElement } from 'react';
import { StyleSheet, View, type ViewStyle } from 'react-native';
import { space } from '../core/theme';

type Props = { children: ReactElement<{ style?: ViewStyle }>[] };

/** The buttons at the foot of a dialog, side by side and equally large, also where one of the titles takes two lines. */
export const ButtonRow = ({ children }: Props) => (
  <View style={styles.row}>{Children.map(children, (button) => cloneElement(button, { style: styles.part }))}</View>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: space.s, marginTop: space.s },
  part: { flex: 1 },
});

import { Children, cloneElement, createContext, type ReactElement, type ReactNode, use, useLayoutEffect } from 'react';
import { StyleSheet, View, type ViewStyle } from 'react-native';
import { space } from '../core/theme';

type Props = { children: ReactElement<{ style?: ViewStyle }>[] };

/** Where a dialog takes the buttons that a form in it draws: they stay in reach while the form scrolls. */
export const DialogFoot = createContext<((buttons: ReactNode) => void) | undefined>(undefined);

/** The buttons at the foot of a dialog, side by side and equally large, also where one of the titles takes two lines. */
export function ButtonRow({ children }: Props) {
  const setFoot = use(DialogFoot);
  const parts = Children.map(children, (button) => cloneElement(button, { style: styles.part }));
  const row = <View style={[styles.row, !setFoot && styles.inCard]}>{parts}</View>;
  useLayoutEffect(() => setFoot?.(row));
  useLayoutEffect(() => () => setFoot?.(undefined), [setFoot]);
  return setFoot ? null : row;
}

/** The foot of a sheet that changes something: the button that closes it, and the main one twice as wide. */
export const SheetButtons = ({ children }: Props) =>
  Children.map(children, (button, index) => cloneElement(button, { style: index === 0 ? styles.part : styles.main }));

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: space.s },
  inCard: { marginTop: space.s },
  // Half a small phone has to hold a title in any language.
  part: { flex: 1, paddingHorizontal: space.xs },
  main: { flex: 2 },
});

import { Children, cloneElement, createContext, type ReactElement, type ReactNode, use, useLayoutEffect } from 'react';
import { StyleSheet, View, type ViewStyle } from 'react-native';
import { space } from '../core/theme';

type Button = ReactElement<{ style?: ViewStyle }>;
type Props = { children: Button | Button[] };

/** Lets a form in a dialog put its buttons into the dialog's footer, where they stay visible while the form scrolls. */
export const DialogFoot = createContext<((buttons: ReactNode) => void) | undefined>(undefined);

/** The buttons of a dialog, side by side and equally large, even if one of the titles takes two lines. */
export function ButtonRow({ children }: Props) {
  const setFoot = use(DialogFoot);
  const parts = Children.map(children, (button) => cloneElement(button, { style: styles.part }));
  const row = <View style={[styles.row, !setFoot && styles.inCard]}>{parts}</View>;
  useLayoutEffect(() => setFoot?.(row));
  useLayoutEffect(() => () => setFoot?.(undefined), [setFoot]);
  return setFoot ? null : row;
}

/** The footer of a sheet that changes something: a button to close it, and the main button, which is twice as wide. */
export const SheetButtons = ({ children }: Props) =>
  Children.map(children, (button, index) => cloneElement(button, { style: index === 0 ? styles.close : styles.main }));

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: space.s },
  inCard: { marginTop: space.s },
  // A title in any language has to fit half the width of a small phone.
  part: { flex: 1, paddingHorizontal: space.xs },
  // Half as wide as the main button, or wider if its title needs that.
  close: { minWidth: '32%', maxWidth: '50%', paddingHorizontal: space.xs },
  main: { flex: 1 },
});

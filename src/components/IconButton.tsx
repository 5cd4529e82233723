/*
 * Joins an `Icon` and a `Press` into a square button of touch size. Icon props go to the icon, and
 * what is left goes to the press.
 */
import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { size } from '../core/theme';
import { Icon, type IconProps } from './Icon';
import { Press, type PressProps } from './Press';

export type IconButtonProps = IconProps &
  Omit<PressProps, 'children'> & {
    /** The name for screen readers. */
    label: string;
    /**
     * Drawn after the icon inside the same press, so touching it presses the button too.
     */
    children?: ReactNode;
  };

/** An icon that can be pressed. */
export function IconButton({ label, name, family, size: side, color, style, children, ...rest }: IconButtonProps) {
  // The caller's style comes second and can change the square, as the larger button of `Fab` does.
  return (
    <Press accessibilityLabel={label} style={[styles.button, style]} {...rest}>
      <Icon name={name} family={family} size={side} color={color} />
      {children}
    </Press>
  );
}

const styles = StyleSheet.create({
  button: { width: size.touch, height: size.touch, alignItems: 'center', justifyContent: 'center' },
});

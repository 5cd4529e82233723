/*
 * Draws the platform's switch in the brand colours and keeps no state: a flip goes to `onChange`,
 * and the position follows the `value` passed in.
 */
import { Platform, Switch } from 'react-native';
import { useBrand, useBrandPale } from '../../core/side';
import { notePress } from '../../core/taps';
import { color } from '../../core/theme';

type Props = { label: string; value: boolean; onChange: (value: boolean) => void };

/** A switch. Its label is only for screen readers, so show a text beside it. */
export function Toggle({ label, value, onChange }: Props) {
  const brand = useBrand();
  const pale = useBrandPale();
  // In a browser, `activeThumbColor` colours the thumb while the switch is on, so it gets this
  // colour too.
  const thumb = value ? pale : color.white;
  return (
    <Switch
      accessibilityLabel={label}
      value={value}
      onValueChange={(next) => {
        notePress();
        onChange(next);
      }}
      trackColor={{ true: brand, false: color.line }}
      thumbColor={thumb}
      {...(Platform.OS === 'web' && { activeThumbColor: thumb })}
    />
  );
}

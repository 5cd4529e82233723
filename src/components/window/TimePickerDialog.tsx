/*
 * Lets the user set a 12-hour time by typing or stepping, and hands it back as text in the format
 * it was given. The start value is split into hour, minute and half, which are held as separate
 * strings so that a field can be empty or half typed. The steppers and the AM/PM choice change
 * these strings independently, and they are checked and joined again only for confirming.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useText } from '../../core/i18n';
import { getTime } from '../../core/Lib/dates';
import { color, radius, space } from '../../core/theme';
import { AppText } from '../AppText';
import { Button } from '../Button';
import { ButtonRow } from '../ButtonRow';
import { Choices } from '../form/Choices';
import { Input } from '../form/Input';
import { IconButton } from '../IconButton';
import { CancelButton } from './CancelButton';
import { Dialog } from './Dialog';

type Props = {
  visible: boolean;
  onClose: () => void;
  title?: string;
  /** Such as "08:30 PM", the format of the service. By default, the current time. */
  value?: string;
  onConfirm: (time: string) => void;
};

const twoDigits = (number: number) => String(number).padStart(2, '0');

/** A dialog to choose a time: hours, minutes, and AM or PM. */
export function TimePickerDialog({ visible, onClose, title, value, onConfirm }: Props) {
  const t = useText();
  // An empty `value` also falls back to the current time, and text that doesn't match the pattern
  // gives 12:00 AM. The parts only seed the states on the first render, so a later `value` doesn't
  // change a mounted dialog.
  const [, startHour = '12', startMinute = '00', startHalf = 'AM'] = /^(\d+):(\d+) (AM|PM)$/.exec(value || getTime()) ?? [];
  const [hour, setHour] = useState(startHour);
  const [minute, setMinute] = useState(startMinute);
  const [half, setHalf] = useState(startHalf);

  // Wraps within 1 to 12 without touching AM or PM: 12 up gives (12 + 1 + 11) % 12 + 1 = 1, and 1
  // down gives 12. An empty field counts as 0, so up gives 01 and down 11.
  const stepHour = (by: number) => setHour(twoDigits(((Number(hour) + by + 11) % 12) + 1));
  const stepMinute = (by: number) => {
    // To the next full five minutes, up or down.
    const five = by > 0 ? Math.floor(Number(minute) / 5) + 1 : Math.ceil(Number(minute) / 5) - 1;
    // Adding 12 keeps the remainder from being negative: 00 down gives -1, then 11, so "55". From
    // 32, up gives "35" and down "30"; 58 up wraps to "00" and leaves the hour alone.
    setMinute(twoDigits(((five + 12) % 12) * 5));
  };
  // An empty minute needs its own test because `Number('')` is 0, which would pass as a minute. An
  // empty hour already fails the lower limit.
  const isTime = Number(hour) >= 1 && Number(hour) <= 12 && minute !== '' && Number(minute) <= 59;

  return (
    <Dialog visible={visible} onClose={onClose} title={title}>
      <View style={styles.clock}>
        <Stepper label="Hour" value={hour} onChange={setHour} onStep={stepHour} />
        <AppText kind="heading">:</AppText>
        <Stepper label="Minute" value={minute} onChange={setMinute} onStep={stepMinute} />
        <Choices label="AM / PM" data={halves} value={half} onChange={setHalf} style={styles.halves} />
      </View>
      <ButtonRow>
        <CancelButton onPress={onClose} />
        <Button
          title={t('btn.ok')}
          disabled={!isTime}
          onPress={() => {
            onClose();
            // Typed digits may lack their leading zero, so 7 and 5 with PM are sent as "07:05 PM".
            onConfirm(`${twoDigits(Number(hour))}:${twoDigits(Number(minute))} ${half}`);
          }}
        />
      </ButtonRow>
    </Dialog>
  );
}

const halves = [
  { id: 'AM', name: 'AM' },
  { id: 'PM', name: 'PM' },
];

type StepperProps = { label: string; value: string; onChange: (text: string) => void; onStep: (by: 1 | -1) => void };

/**
 * Holds no state: typed text and steps both go to the parent. Dropping non-digits here means that
 * `Number` never yields NaN there, but values out of range, such as 99, still get through.
 */
const Stepper = ({ label, value, onChange, onStep }: StepperProps) => (
  <View style={styles.stepper}>
    <IconButton repeats label={`${label} +`} name="expand-less" size={32} onPress={() => onStep(1)} />
    <Input
      accessibilityLabel={label}
      inputMode="numeric"
      maxLength={2}
      selectTextOnFocus
      value={value}
      onChangeText={(text) => onChange(text.replace(/\D/g, ''))}
      style={styles.digits}
    />
    <IconButton repeats label={`${label} -`} name="expand-more" size={32} onPress={() => onStep(-1)} />
  </View>
);

const styles = StyleSheet.create({
  clock: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: space.s },
  stepper: { alignItems: 'center' },
  digits: {
    flex: 0,
    width: 66,
    height: 60,
    borderWidth: 1,
    borderColor: color.line,
    borderRadius: radius.card,
    textAlign: 'center',
    fontSize: 28,
    fontWeight: '700',
  },
  halves: { flexDirection: 'column', width: 80 },
});

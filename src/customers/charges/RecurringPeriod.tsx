/*
 * Draws two independent checkboxes for the middle and the end of the month, each with the date of
 * its next charge below it. The ticks live in the parent's form: this part watches them there and
 * writes the opposite value back on a press.
 */
import { type Control, type UseFormSetValue, useWatch } from 'react-hook-form';
import { StyleSheet, View } from 'react-native';
import { AppText } from '../../components/AppText';
import { CheckBoxInput } from '../../components/form/CheckBoxInput';
import { useText } from '../../core/i18n';
import type { ChargeFields } from './AddDeliveryCharge';
import { getEndOfMonthDate, getMidOfMonthDate } from './deliveryCharge';

type Props = { control: Control<ChargeFields>; setValue: UseFormSetValue<ChargeFields> };

/** The days of the month on which a recurring charge is due. */
export function RecurringPeriod({ control, setValue }: Props) {
  const t = useText();
  // Subscribes to both fields, so a press that calls `setValue` draws the boxes again. The names
  // must stay in the order of the destructured values.
  const [midOfMonth, endOfMonth] = useWatch({ control, name: ['midOfMonth', 'endOfMonth'] });
  // With today at 15 April, the notes show 15 May and 30 April.
  const next = (date: string) => (
    <AppText kind="note" tone="inkSoft" style={styles.next}>
      {t('label.nextCycle', { date })}
    </AppText>
  );
  return (
    <View>
      <AppText kind="strong">Choose Recurring Period:</AppText>
      <CheckBoxInput title={t('label.every15thMonth')} checked={midOfMonth} onPress={() => setValue('midOfMonth', !midOfMonth)} />
      {next(getMidOfMonthDate())}
      <CheckBoxInput title={t('label.everyEndOfMonth')} checked={endOfMonth} onPress={() => setValue('endOfMonth', !endOfMonth)} />
      {next(getEndOfMonthDate())}
    </View>
  );
}

// Aligns the text with the titles of the checkboxes.
const styles = StyleSheet.create({ next: { marginTop: -8, marginLeft: 36 } });

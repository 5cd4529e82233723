/*
 * Edits one cut-off of a product as a pair of form fields, a day and a time. The field names are
 * built from the cutOff prefix, so the same component serves the order and the subscription
 * cut-offs. Choosing a day also fills or clears the time, and the clock opens only once a day is
 * set.
 */
import { type Control, type UseFormSetValue, useWatch } from 'react-hook-form';
import { StyleSheet, View } from 'react-native';
import { AppText } from '../components/AppText';
import { PickField } from '../components/form/Field';
import { Select } from '../components/form/Select';
import { TimePickerDialog } from '../components/window/TimePickerDialog';
import { useOpening } from '../components/window/useOpening';
import { useText } from '../core/i18n';
import { appStartedAt, getTime } from '../core/Lib/dates';
import { showToast } from '../core/messages';
import type { MilkmanProduct } from '../core/slices/milkmanDairyItems';
import { space } from '../core/theme';
import { type CutOff, NO_CUT_OFF, type ProductFields } from './product';

/**
 * The product is the saved record. It only supplies a default time here; the current values come
 * from the form.
 */
type Props = {
  control: Control<ProductFields>;
  setValue: UseFormSetValue<ProductFields>;
  product?: MilkmanProduct;
  cutOff: CutOff;
  title: string;
};

/** The day and the time of one cut-off. They go together: without a day there is no time. */
export function CutOffField({ control, setValue, product, cutOff, title }: Props) {
  const t = useText();
  // For the prefix m_cut_off, this watches m_cut_off_day and m_cut_off_time.
  const [day, time] = useWatch({ control, name: [`${cutOff}_day`, `${cutOff}_time`] });
  const clock = useOpening();

  // Keeps the pair consistent: choosing no day empties the time, and choosing a day makes sure
  // that there is one. Day 0 is a real choice, the same day, so the test must compare with
  // NO_CUT_OFF and not just check for a falsy value.
  function chooseDay(chosen: number) {
    // Takes the first time that isn't blank: the one in the form, then the saved one, then the
    // time of the app's start. After the day was removed, the form's time is blank, so choosing a
    // day again brings back the saved time and not the one picked last.
    const defaultTime = time || product?.[`${cutOff}_time`] || getTime(appStartedAt);
    setValue(`${cutOff}_time`, chosen === NO_CUT_OFF ? '' : defaultTime);
    setValue(`${cutOff}_day`, chosen);
  }

  return (
    <View style={styles.field}>
      <AppText kind="strong">{title}</AppText>
      <View style={styles.row}>
        <Select
          label={t('label.selectDay')}
          data={[
            { id: NO_CUT_OFF, name: t('label.selectDay') },
            { id: 0, name: t('dayBefore.sameDay') },
            { id: 1, name: t('dayBefore.oneDayBefore') },
            { id: 2, name: t('dayBefore.twoDayBefore') },
          ]}
          value={day}
          onChange={chooseDay}
          boxStyle={styles.half}
        />
        <PickField
          label={t('label.tillTime')}
          placeholder={t('label.tillTime')}
          text={time}
          icon="schedule"
          onPress={() => (day === NO_CUT_OFF ? showToast(t('message.pleaseSelectDay')) : clock.open())}
          boxStyle={styles.half}
        />
      </View>
      {clock.render((window) => (
        <TimePickerDialog
          {...window}
          title={title}
          value={getTime(appStartedAt)}
          onConfirm={(chosen) => setValue(`${cutOff}_time`, chosen)}
        />
      ))}
    </View>
  );
}

/**
 * Both boxes get an equal share of the row.
 */
const styles = StyleSheet.create({
  field: { marginTop: space.s },
  row: { flexDirection: 'row', gap: space.s },
  half: { flex: 1 },
});

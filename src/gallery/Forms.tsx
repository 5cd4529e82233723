/*
 * Puts a validated form, a card of independent inputs and the calendars on one scrolling page. In
 * the first card the control object links each field to react-hook-form, and the save button shows
 * its toast only when every rule passes. The inputs of the second card are outside that form, so
 * their values are neither checked nor submitted with it.
 */
import { useState } from 'react';
import { useForm } from 'react-hook-form';
import { ScrollView } from 'react-native';
import { Button } from '../components/Button';
import { CardLayout } from '../components/CardLayout';
import { DateRangeFields } from '../components/form/DateRangeFields';
import { Field } from '../components/form/Field';
import type { DateRange } from '../components/form/quickDates';
import { FormDate, FormSelect, RenderFormInputField } from '../components/form/RenderFormInputField';
import { Select } from '../components/form/Select';
import { passwordRules, phoneNumber, required } from '../components/form/validators';
import { useText } from '../core/i18n';
import { getFutureDate } from '../core/Lib/dates';
import { showToast } from '../core/messages';
import { Calendars } from './Calendars';
import { people, units } from './samples';

export function Forms() {
  const t = useText();
  // These initial values also give the form its field types: group is widened to number |
  // undefined so that a choice can be stored. The date starts at the moment the page is first
  // rendered, and its field accepts days from now up to getFutureDate(60).
  const { control, handleSubmit } = useForm({
    defaultValues: { mobileNo: '', password: '', unit: 'liter', group: undefined as number | undefined, date: new Date() },
  });
  // Starts without any dates. DateRangeFields gets the whole range and hands back a whole new one.
  const [dates, setDates] = useState<DateRange>({});
  // Separate from the form's group field, although both choose from people: a choice in one does
  // not show in the other.
  const [person, setPerson] = useState<number>();
  return (
    <ScrollView keyboardShouldPersistTaps="handled">
      <CardLayout>
        <RenderFormInputField
          control={control}
          name="mobileNo"
          label={t('label.mobno')}
          required
          inputMode="numeric"
          rules={[required, phoneNumber]}
        />
        <RenderFormInputField control={control} name="password" label={t('label.password')} secureTextEntry rules={passwordRules} />
        <FormSelect control={control} name="unit" label={t('label.unit')} data={units} />
        <FormSelect control={control} name="group" label={t('label.selectCustomer')} data={people} search required rules={[required]} />
        <FormDate control={control} name="date" label={t('label.startDate')} min={new Date()} max={getFutureDate(60)} />
        <Button title={t('btn.save')} onPress={() => handleSubmit(() => showToast('Saved'))()} style={{ marginTop: 20 }} />
      </CardLayout>
      <CardLayout>
        <Field label={t('label.description')} optional multiline placeholder={t('label.description')} />
        <Field label={t('label.mobno')} value="9876543210" editable={false} />
        <Field label={t('label.rate')} defaultValue="65" error={t('validation.maxValue', { max: 60 })} />
        <Select label={t('label.selectDB')} data={people} value={person} onChange={setPerson} placeholder={t('placeholder.none')} />
        <DateRangeFields value={dates} onChange={setDates} allDates />
      </CardLayout>
      <Calendars />
    </ScrollView>
  );
}

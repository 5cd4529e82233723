import { useState } from 'react';
import { useForm } from 'react-hook-form';
import { ScrollView, View } from 'react-native';
import { Button } from '../components/Button';
import { CardLayout } from '../components/CardLayout';
import { CheckBoxInput } from '../components/CheckBoxInput';
import { Choices } from '../components/Choices';
import { DateField } from '../components/DateField';
import { Field } from '../components/Field';
import { QuickDateSelectionMenu } from '../components/QuickDateSelectionMenu';
import type { DateRange } from '../components/quickDates';
import { FormDate, FormSelect, RenderFormInputField } from '../components/RenderFormInputField';
import { Select } from '../components/Select';
import { Slider } from '../components/Slider';
import { minLength, phoneNumber, required } from '../components/validators';
import { useText } from '../core/i18n';
import { getFutureDate } from '../core/Lib/dates';
import { showToast } from '../core/messages';
import { color } from '../core/theme';
import { people, units } from './samples';

export function Forms() {
  const t = useText();
  const { control, handleSubmit } = useForm({
    defaultValues: { mobileNo: '', password: '', unit: 'liter', group: undefined as number | undefined, date: new Date() },
  });
  const [ticked, setTicked] = useState(true);
  const [status, setStatus] = useState('due');
  const [dates, setDates] = useState<DateRange>({});
  const [person, setPerson] = useState<number>();
  const [most, setMost] = useState(3);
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
        <RenderFormInputField
          control={control}
          name="password"
          label={t('label.password')}
          secureTextEntry
          rules={[required, minLength(6)]}
        />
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
        <CheckBoxInput title={t('label.isPublic')} checked={ticked} onPress={() => setTicked(!ticked)} />
        <CheckBoxInput title={t('label.selectAll')} checked={ticked} tint={color.estore} onPress={() => setTicked(!ticked)} />
        <CheckBoxInput title={t('label.morning')} radioBtn checked={!ticked} onPress={() => setTicked(!ticked)} />
        <View style={{ flexDirection: 'row', alignItems: 'flex-end', gap: 10 }}>
          <DateField
            boxStyle={{ flex: 1 }}
            label={t('label.fromDate')}
            value={dates.startDate}
            onChange={(startDate) => setDates({ ...dates, startDate })}
          />
          <DateField
            boxStyle={{ flex: 1 }}
            label={t('label.toDate')}
            value={dates.endDate}
            onChange={(endDate) => setDates({ ...dates, endDate })}
          />
          <QuickDateSelectionMenu callback={setDates} invoice />
        </View>
        <Choices
          style={{ marginTop: 20 }}
          label="Status"
          data={[
            { id: 'due', name: 'Due Amount' },
            { id: 'paid', name: 'Advance Paid' },
          ]}
          value={status}
          onChange={setStatus}
        />
        <Slider label="At most" max={10} value={most} onChange={setMost} />
      </CardLayout>
    </ScrollView>
  );
}

/*
 * Shows form inputs in two cards that work in different ways. The fields of the first belong to
 * react-hook-form, which holds their values and checks their rules; the inputs of the second stand
 * alone, with fixed values or a useState each. Saving sends nothing: handleSubmit runs its
 * callback only when validation has passed, and that callback shows a toast.
 */
import { useState } from 'react';
import { useForm } from 'react-hook-form';
import { ScrollView } from 'react-native';
import { CardLayout } from '../components/CardLayout';
import { CheckBoxInput } from '../components/CheckBoxInput';
import { Choices } from '../components/Choices';
import { Field } from '../components/Field';
import { Button } from '../components/Press';
import { FormSelect, RenderFormInputField } from '../components/RenderFormInputField';
import { Select } from '../components/Select';
import { minLength, phoneNumber, required } from '../components/validators';
import { useText } from '../core/i18n';
import { showToast } from '../core/messages';
import { color } from '../core/theme';
import { people, units } from './samples';

export function FormPage() {
  const t = useText();
  // The keys have to match the name props of the fields below. The cast on group is needed because
  // a bare undefined would give the field a type that accepts no number.
  const { control, handleSubmit } = useForm({
    defaultValues: { mobileNo: '', password: '', unit: 'liter', group: undefined as number | undefined },
  });
  // One flag drives three boxes. Two show it and the radio button shows its opposite, so at the
  // start the two are ticked and the radio button is not, and pressing any of them flips all
  // three.
  const [ticked, setTicked] = useState(true);
  const [status, setStatus] = useState('due');
  // Undefined until somebody is chosen in the Select.
  const [person, setPerson] = useState<number>();
  // The save button's arrow function leaves out the press event and returns the promise of
  // handleSubmit to Button. The error on the rate field is a fixed prop, not the result of a
  // check: the field starts at 65, the message names a maximum of 60, and it stays whatever is
  // typed.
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
        <Choices
          label="Status"
          data={[
            { id: 'due', name: 'Due Amount' },
            { id: 'paid', name: 'Advance Paid' },
          ]}
          value={status}
          onChange={setStatus}
        />
      </CardLayout>
    </ScrollView>
  );
}

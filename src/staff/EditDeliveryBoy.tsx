/*
 * Edits a delivery person in a dialog with two sources of state: the form holds the name, and a
 * separate state holds the active tick. `handleSubmit` calls `save` only once the name passes its
 * rules, and `save` joins both values in one request.
 */
import { useState } from 'react';
import { useForm } from 'react-hook-form';
import { Button } from '../components/Button';
import { ButtonRow } from '../components/ButtonRow';
import { CheckBoxInput } from '../components/form/CheckBoxInput';
import { RenderFormInputField } from '../components/form/RenderFormInputField';
import { nameRules } from '../components/form/validators';
import { Dialog } from '../components/window/Dialog';
import { useText } from '../core/i18n';
import { showToast } from '../core/messages';
import type { DeliveryBoy } from '../core/slices/deliveryBoys';
import { updateDeliveryBoy } from './deliveryBoyActions';

type Props = { visible: boolean; onClose: () => void; onSaved: () => void; person: DeliveryBoy };

/** Changes the name of a delivery person, and whether they are active. An inactive person is signed out and can't sign in. */
export function EditDeliveryBoy({ visible, onClose, onSaved, person }: Props) {
  const t = useText();
  // The defaults, like the first value of `active`, are read when the dialog mounts. A different
  // `person` passed later doesn't change what is shown.
  const { control, handleSubmit } = useForm({ defaultValues: { name: person.name } });
  const [active, setActive] = useState(person.active);

  async function save({ name }: { name: string }) {
    // After a refusal the dialog stays open with the entered values, and `onSaved` isn't called.
    if (!(await updateDeliveryBoy({ deliveryBoyId: person.id, name, active })).success) return;
    showToast(t('message.recordUpdated'));
    onClose();
    onSaved();
  }

  return (
    <Dialog visible={visible} onClose={onClose} hasCross title={t('label.deliveryBoysInfo')}>
      <RenderFormInputField
        control={control}
        name="name"
        label={t('collection.label.deliveryBoyName')}
        placeholder={t('collection.label.deliveryBoyName')}
        rules={nameRules}
      />
      <CheckBoxInput title={t('label.active')} checked={active} onPress={() => setActive(!active)} />
      <ButtonRow>
        <Button title={t('btn.save')} onPress={handleSubmit(save)} />
      </ButtonRow>
    </Dialog>
  );
}

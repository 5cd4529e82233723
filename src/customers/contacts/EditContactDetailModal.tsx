/*
 * Edits a contact's name and number in a form of its own. The parent learns of the changes only
 * when a valid form is submitted; closing the dialog any other way passes nothing on.
 */
import { useForm } from 'react-hook-form';
import { Button } from '../../components/Button';
import { ButtonRow } from '../../components/ButtonRow';
import { RenderFormInputField } from '../../components/form/RenderFormInputField';
import { maxLength, minLength, phoneNumber, required } from '../../components/form/validators';
import { CancelButton } from '../../components/window/CancelButton';
import { Dialog } from '../../components/window/Dialog';
import { useText } from '../../core/i18n';
import type { BulkCustomer } from './contact';

type Contact = Pick<BulkCustomer, 'name' | 'mobile_no'>;
type Props = {
  visible: boolean;
  onClose: () => void;
  card: Contact;
  onSave: (contact: Contact) => void;
};

/** Edits the name and number that a contact gets as a customer. The phone's contacts don't change. */
export function EditContactDetailModal({ visible, onClose, card, onSave }: Props) {
  const t = useText();
  // The form takes these defaults when it mounts. Passing another card to the same instance later
  // doesn't refill the fields, so each card needs a fresh mount.
  const { control, handleSubmit } = useForm<Contact>({ defaultValues: { name: card.name, mobile_no: card.mobile_no } });
  // Reached through `handleSubmit`, so both fields have passed their rules. An invalid field keeps
  // the dialog open and leaves the card unchanged.
  const save = (contact: Contact) => {
    onSave(contact);
    onClose();
  };
  return (
    <Dialog visible={visible} onClose={onClose} hasCross title="Edit Contact Detail">
      <RenderFormInputField
        control={control}
        name="name"
        label={t('customer.name')}
        rules={[required, minLength(2), maxLength(50)]}
        maxLength={50}
      />
      <RenderFormInputField
        control={control}
        name="mobile_no"
        label={t('customer.phoneNumber')}
        rules={[required, phoneNumber]}
        inputMode="decimal"
        maxLength={10}
      />
      <ButtonRow>
        <CancelButton title={t('btn.close')} onPress={onClose} />
        <Button title={t('btn.update')} onPress={handleSubmit(save)} />
      </ButtonRow>
    </Dialog>
  );
}

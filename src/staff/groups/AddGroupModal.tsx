/*
 * Creates or edits a sales group with one form, and the presence of `group` decides which. It sets
 * the starting texts, the request, the title, the button and the final message. Once the request
 * succeeds, the dialog closes and the parent is told to load its data again.
 */
import { useForm } from 'react-hook-form';
import { Button } from '../../components/Button';
import { ButtonRow } from '../../components/ButtonRow';
import { RenderFormInputField } from '../../components/form/RenderFormInputField';
import { maxLength, minLength, required } from '../../components/form/validators';
import { Dialog } from '../../components/window/Dialog';
import { useText } from '../../core/i18n';
import { showSnackbarMessage } from '../../core/messages';
import type { SalesGroup } from '../../core/slices/salesGroupsReducer';
import { addGroup, updateSalesGroup } from '../salesGroupActions';

type Props = {
  visible: boolean;
  onClose: () => void;
  onSaved: () => void;
  /** The group to edit. Without one, the form creates a group. */
  group?: SalesGroup;
};

export function AddGroupModal({ visible, onClose, onSaved, group }: Props) {
  const t = useText();
  // These defaults count only when the form mounts, so it must mount with the right group. A group
  // without a description starts with an empty text, which passes the rules because only the name
  // is required.
  const { control, handleSubmit } = useForm({ defaultValues: { name: group?.group_name ?? '', detail: group?.group_description ?? '' } });

  async function save(texts: { name: string; detail: string }) {
    // Both actions take the same `name` and `detail`, and an edit adds the id of the group.
    const { success } = await (group ? updateSalesGroup({ groupId: group.id, ...texts }) : addGroup(texts));
    // After a refusal the dialog stays open and keeps the texts for another try.
    if (!success) return;
    onClose();
    onSaved();
    showSnackbarMessage({ message: t(group ? 'salesGroup.text.groupHasUpdated' : 'salesGroup.text.groupHasCreated'), delay: 200 });
  }

  return (
    <Dialog
      visible={visible}
      onClose={onClose}
      hasCross
      title={t(group ? 'salesGroup.text.updateSalesGroup' : 'salesGroup.text.addSalesGroup')}
    >
      <RenderFormInputField
        control={control}
        name="name"
        label={t('label.groupName')}
        placeholder={t('salesGroup.text.groupName')}
        maxLength={50}
        rules={[required, minLength(2), maxLength(50)]}
      />
      <RenderFormInputField
        control={control}
        name="detail"
        label={t('label.description')}
        placeholder={t('label.description')}
        multiline
        maxLength={200}
        rules={[maxLength(200)]}
      />
      <ButtonRow>
        <Button title={t(group ? 'btn.update' : 'btn.save')} busyTitle={`${t('btn.submitting')}...`} onPress={handleSubmit(save)} />
      </ButtonRow>
    </Dialog>
  );
}

/*
 * Shows a dialog that creates a product category, or edits the one it is given. The name is held
 * by react-hook-form, while the picked photo and the checkbox are local state; saving joins the
 * three into one request. The dialog closes itself only after the request succeeds.
 */
import { useState } from 'react';
import { useForm } from 'react-hook-form';
import { Keyboard } from 'react-native';
import { Button } from '../components/Button';
import { ButtonRow } from '../components/ButtonRow';
import { CheckBoxInput } from '../components/form/CheckBoxInput';
import { PhotoPicker } from '../components/form/PhotoPicker';
import { RenderFormInputField } from '../components/form/RenderFormInputField';
import { nameRules } from '../components/form/validators';
import { CancelButton } from '../components/window/CancelButton';
import { Dialog } from '../components/window/Dialog';
import { useText } from '../core/i18n';
import { showSnackbarMessage } from '../core/messages';
import type { ProductCategoryRecord } from '../core/slices/productCategories';
import { createProductCategory, updateProductCategory } from './productCategoryActions';

type Props = {
  visible: boolean;
  /** Also called after a save. */
  onClose: () => void;
  /** Without a category, the form creates one. */
  category?: ProductCategoryRecord;
  /** The checkbox's initial state for a new category. If undefined, the service decides, unless the user presses the box. */
  showOnCustApp?: boolean;
};

export function CategoryFormModal({ visible, onClose, category, showOnCustApp }: Props) {
  const t = useText();
  // Default values and initial states are read on the first render only. To show another category,
  // the form must be mounted anew.
  const { control, handleSubmit } = useForm({ defaultValues: { name: category?.name ?? '' } });
  // Stays null until the user picks a photo. Meanwhile the picker shows the category's present
  // image, if it has one.
  const [avatar, setAvatar] = useState<string | null>(null);
  // Can be undefined, which differs from false: the box looks unticked in both cases, but
  // undefined is passed on as no choice.
  const [isShown, setShown] = useState(category?.show_on_cust_app ?? showOnCustApp);

  async function save({ name }: { name: string }) {
    Keyboard.dismiss();
    const fields = { name, avatar, show_on_cust_app: isShown };
    // On creation, the fixed message comes after the spread, so it replaces one from the service.
    // An update shows the service's own message.
    const saved = category
      ? await updateProductCategory(category.id, fields)
      : { ...(await createProductCategory(fields)), message: 'Product Category Created' };
    // After a failure the dialog stays open with the user's input, so that they can try again.
    if (!saved.success) return;
    showSnackbarMessage({ message: saved.message ?? '', delay: 1000 });
    onClose();
  }

  return (
    <Dialog visible={visible} onClose={onClose} hasCross title={t('label.productCategory')}>
      <PhotoPicker uri={avatar ?? category?.category_image_url} onPick={setAvatar} />
      <RenderFormInputField control={control} name="name" label={t('label.name')} placeholder={t('label.name')} rules={nameRules} />
      <CheckBoxInput
        title="Do you want to show on customer app?"
        checked={isShown ?? false}
        onPress={() => {
          Keyboard.dismiss();
          // The first press on an undecided box gives true, since !undefined is true.
          setShown(!isShown);
        }}
      />
      <ButtonRow>
        <CancelButton onPress={onClose} />
        <Button title={t('btn.save')} onPress={handleSubmit(save)} />
      </ButtonRow>
    </Dialog>
  );
}

import type { FieldValues, FormState } from 'react-hook-form';
import { t } from '../../core/i18n';
import { showToast } from '../../core/messages';

/** For a form that is refused: whoever has edited it, or presses again, may not see the field that is marked further up. */
export const tellErrors =
  ({ isDirty, isSubmitted }: Pick<FormState<FieldValues>, 'isDirty' | 'isSubmitted'>) =>
  () => {
    if (isDirty || isSubmitted) showToast(t('validation.fixError'));
  };

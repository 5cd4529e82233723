import type { FieldValues, FormState } from 'react-hook-form';
import { t } from '../../core/i18n';
import { showToast } from '../../core/messages';

/**
 * For `handleSubmit`: shows a toast if the form has errors, since the marked field may be out of sight. An untouched form shows none at the
 * first press.
 */
export const tellErrors =
  ({ isDirty, isSubmitted }: Pick<FormState<FieldValues>, 'isDirty' | 'isSubmitted'>) =>
  () => {
    if (isDirty || isSubmitted) showToast(t('validation.fixError'));
  };

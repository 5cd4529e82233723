/*
 * Edits the quantity and rate of one delivered line and shows the new total while the user types.
 * The watched values feed the total on screen, and the submitted ones feed the same lineTotal for
 * the update, so both follow one calculation. The sheet closes only after a successful save or
 * when the user dismisses it.
 */
import { useForm, useWatch } from 'react-hook-form';
import { AppText } from '../components/AppText';
import { FormSheet } from '../components/form/FormSheet';
import { RenderFormInputField } from '../components/form/RenderFormInputField';
import { currencyNumber, maxLength, required } from '../components/form/validators';
import { MoneyLine } from '../components/MoneyLine';
import { useText } from '../core/i18n';
import { dateDMFormat } from '../core/Lib/dates';
import { showToast } from '../core/messages';
import { Permission } from '../core/Permission';
import type { OrderHistoryRow } from '../core/slices/orderHistory';
import { lineTotal } from '../deliveries/entryLine';
import { updateOrderProduct } from './reportActions';

/**
 * Both fields share these rules, and the limit of six characters matches the maxLength of the
 * inputs.
 */
const rules = [required, currencyNumber, maxLength(6)];

type Props = { visible: boolean; onClose: () => void; line: OrderHistoryRow };

/** The form to correct the quantity and rate of a delivered line. */
export function EditDeliveryModal({ visible, onClose, line }: Props) {
  const t = useText();
  // Text inputs need strings, so the stored numbers are converted here.
  const { control, handleSubmit } = useForm({
    defaultValues: { quantity: String(line.quantity), rate: String(line.order_at_rate) },
  });
  // Watched values may be undefined by type, so an empty string stands in and lineTotal gets text
  // in either case.
  const { quantity = '', rate = '' } = useWatch({ control });

  async function save({ quantity, rate }: { quantity: string; rate: string }) {
    // After a failure the sheet stays open with the user's entries.
    if (!(await updateOrderProduct(line.id, quantity, rate, lineTotal(quantity, rate))).success) return;
    showToast(t('message.recordUpdated'));
    onClose();
  }

  // The quantity passes no editable value and so keeps the input's default, while the rate depends
  // on the user's permission.
  const field = (name: 'quantity' | 'rate', label: string, editable?: boolean) => (
    <RenderFormInputField
      control={control}
      name={name}
      label={label}
      placeholder={label}
      rules={rules}
      inputMode="decimal"
      maxLength={6}
      editable={editable}
    />
  );
  return (
    <FormSheet
      visible={visible}
      onClose={onClose}
      title={t('header.editDelivery')}
      submitTitle={t('btn.update')}
      onSubmit={handleSubmit(save)}
    >
      <AppText tone="inkSoft" align="center">
        {`${line.customer_name}, ${line.product_name}, ${dateDMFormat(line.order_date)}`}
      </AppText>
      {field('quantity', t('label.quantity'))}
      {field('rate', t('label.rate'), Permission.canDeliveryProductAtAnotherRate())}
      <MoneyLine isTotal label={t('collection.label.total')} value={`${lineTotal(quantity, rate)}/-`} />
    </FormSheet>
  );
}

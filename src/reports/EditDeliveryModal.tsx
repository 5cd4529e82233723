import { useForm, useWatch } from 'react-hook-form';
import { AppText } from '../components/AppText';
import { Button } from '../components/Button';
import { ButtonRow } from '../components/ButtonRow';
import { CancelButton } from '../components/CancelButton';
import { MoneyLine } from '../components/MoneyLine';
import { RenderFormInputField } from '../components/RenderFormInputField';
import { Sheet } from '../components/Sheet';
import { currencyNumber, maxLength, required } from '../components/validators';
import { useText } from '../core/i18n';
import { dateDMFormat } from '../core/Lib/dates';
import { showToast } from '../core/messages';
import { Permission } from '../core/Permission';
import type { OrderHistoryRow } from '../core/slices/orderHistory';
import { keptQuantity, keptRate, lineTotal } from '../deliveries/entryLine';
import { updateOrderProduct } from './reportActions';

const rules = [required, currencyNumber, maxLength(6)];

type Props = { visible: boolean; onClose: () => void; line: OrderHistoryRow };

/** Corrects the quantity and the rate of one delivered line. */
export function EditDeliveryModal({ visible, onClose, line }: Props) {
  const t = useText();
  return (
    <Sheet visible={visible} onClose={onClose} closeOnTap={false} title={t('header.editDelivery')} hasCross>
      <EditDeliveryForm line={line} onClose={onClose} />
    </Sheet>
  );
}

/** Made anew with each opening, so that it begins with the line as it is. */
function EditDeliveryForm({ line, onClose }: Omit<Props, 'visible'>) {
  const t = useText();
  const { control, handleSubmit } = useForm({
    defaultValues: { quantity: String(line.quantity), rate: String(line.order_at_rate) },
  });
  const { quantity = '', rate = '' } = useWatch({ control });

  async function save(typed: { quantity: string; rate: string }) {
    const [quantity, rate] = [String(keptQuantity(typed.quantity)), String(keptRate(typed.rate))];
    if (!(await updateOrderProduct(line.id, quantity, rate, lineTotal(quantity, rate))).success) return;
    showToast(t('message.recordUpdated'));
    onClose();
  }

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
    <>
      <AppText tone="inkSoft" align="center">
        {`${line.customer_name}, ${line.product_name}, ${dateDMFormat(line.order_date)}`}
      </AppText>
      {field('quantity', t('label.quantity'))}
      {field('rate', t('label.rate'), Permission.canDeliveryProductAtAnotherRate())}
      <MoneyLine isTotal label={t('collection.label.total')} value={`${lineTotal(quantity, rate)}/-`} />
      <ButtonRow>
        <CancelButton onPress={onClose} />
        <Button title={t('btn.update')} onPress={handleSubmit(save)} />
      </ButtonRow>
    </>
  );
}

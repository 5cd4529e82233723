import { CancelButton } from '../components/CancelButton';
import { Dialog } from '../components/Dialog';
import { Field } from '../components/Field';
import { NoData } from '../components/NoData';
import { useText } from '../core/i18n';

type Props = { customerId: number; mobileNo: string; amount?: number; callback?: () => void; onClose: () => void };

/** Holds the place of the form that takes a payment; until it is built nothing can be sent from here. */
export function ReceivePaymentModal({ amount, onClose }: Props) {
  const t = useText();
  return (
    <Dialog visible onClose={onClose} title={t('label.receivePayment')}>
      <Field label={t('label.amount')} value={amount === undefined ? '' : String(amount)} editable={false} />
      <NoData image="uMaintenanceIcon" text="This form is on its way." />
      <CancelButton onPress={onClose} />
    </Dialog>
  );
}

import { t } from '../../core/i18n';
import { askToDelete } from '../../core/messages';
import type { Payment } from '../../core/slices/paymentHistory';
import { deletePaymentHistory } from './paymentActions';

export const askToDeletePayment = ({ id, amount, customer_name }: Payment) =>
  askToDelete({
    whom: customer_name,
    message: `Rs. ${amount}, ${t('message.confDeleteMsg')}`,
    onYes: () => deletePaymentHistory({ id }),
  });

import { t } from '../../core/i18n';
import { askToDelete } from '../../core/messages';
import type { Payment } from '../../core/slices/paymentHistory';
import { deletePaymentHistory } from './paymentActions';

export const askToDeletePayment = ({ id, amount }: Payment) =>
  askToDelete({
    message: `Rs. ${amount}, ${t('message.confDeleteMsg')}`,
    yes: t('btn.yesDelete'),
    onYes: () => deletePaymentHistory({ id }),
  });

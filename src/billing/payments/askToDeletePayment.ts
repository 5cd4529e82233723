/*
 * Asks the user to confirm the deletion of a payment, naming customer, date and amount so that a
 * wrong row is noticed.
 */
import { t } from '../../core/i18n';
import { dateDMFormat } from '../../core/Lib/dates';
import { askToDelete } from '../../core/messages';
import type { Payment } from '../../core/slices/paymentHistory';
import { deletePaymentHistory } from './paymentActions';

export const askToDeletePayment = ({ id, amount, customer_name, date }: Payment) =>
  askToDelete({
    whom: `${customer_name}, ${dateDMFormat(date)}`,
    message: `Rs. ${amount}, ${t('message.confDeleteMsg')}`,
    // Runs after confirmation; deletePaymentHistory also updates the store.
    onYes: () => deletePaymentHistory({ id }),
  });

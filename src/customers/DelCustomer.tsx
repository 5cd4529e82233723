/*
 * Shows one deleted customer as a card with a button to restore them. The button asks first, with
 * the customer's name in the question, and only a yes runs `restore`.
 */
import { memo } from 'react';
import { Button } from '../components/Button';
import { t, useText } from '../core/i18n';
import { askFirst, showToast } from '../core/messages';
import type { DeletedCustomer } from '../core/slices/customers';
import { CustomerCard } from './CustomerCard';
import { restoreCustomer } from './customerActions';

/**
 * `memo` skips a card whose `customer` is still the same object when the list around it renders
 * again.
 */
export const DelCustomer = memo(({ customer }: { customer: DeletedCustomer }) => {
  const t = useText();
  return (
    <CustomerCard
      customer={customer}
      title={customer.name}
      action={
        <Button
          small
          look="outline"
          title={t('btn.restore')}
          about={customer.name}
          onPress={() =>
            askFirst({
              message: `${customer.name}\n${t('message.warningRestoreMsg')}`,
              yes: t('btn.yesRestore'),
              onYes: () => restore(customer.id),
            })
          }
        />
      }
      note={customer.deleted_at_with_time}
    />
  );
});

/**
 * Being outside the component, this uses the imported `t`, not the one from the hook. After a
 * failure it shows no toast of its own.
 */
async function restore(id: number) {
  if ((await restoreCustomer({ id })).success) showToast(t('message.customerRestored'));
}

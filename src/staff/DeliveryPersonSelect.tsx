import type { ComponentProps } from 'react';
import { Select } from '../components/form/Select';
import { useText } from '../core/i18n';

type Props<Id> = Omit<ComponentProps<typeof Select<Id>>, 'label' | 'search'>;

/** A field to pick a delivery person by searching. Callers that need a "none" option add it to `data`. */
export function DeliveryPersonSelect<Id>(props: Props<Id>) {
  const t = useText();
  return <Select label={t('label.selectDB')} placeholder={t('label.selectDB')} title={t('label.filterByDB')} search {...props} />;
}

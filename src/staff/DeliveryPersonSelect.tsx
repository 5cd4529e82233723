import type { ComponentProps } from 'react';
import { Select } from '../components/form/Select';
import { useText } from '../core/i18n';

type Props<Id> = Omit<ComponentProps<typeof Select<Id>>, 'label' | 'search'>;

/** A field that picks one delivery person by searching. An entry for "none" is put into `data` by the caller. */
export function DeliveryPersonSelect<Id>(props: Props<Id>) {
  const t = useText();
  return <Select label={t('label.selectDB')} placeholder={t('label.selectDB')} title={t('label.filterByDB')} search {...props} />;
}

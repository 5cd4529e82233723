/*
 * Feeds the general tick list with the customers from the store and reloads them through
 * `useList`. The caller's props are spread last, so they can replace the placeholder and the texts
 * of a row.
 */
import type { ComponentProps } from 'react';
import { TickList } from '../components/list/TickList';
import { useList } from '../components/list/useList';
import { useText } from '../core/i18n';
import type { Customer } from '../core/slices/customers';
import { useAppSelector } from '../core/store';
import { getCustomersActions } from './customerActions';

type ListProps = ComponentProps<typeof TickList<Customer>>;
/**
 * `list` and `rows` are set here and cannot be passed in; `textsOf` may be left out because there
 * is a default.
 */
type Props = Omit<ListProps, 'list' | 'rows' | 'textsOf'> & Partial<Pick<ListProps, 'textsOf'>>;

/** Lets the user tick customers, with a search. Those loaded before are there at once, while the list reloads. */
export function CustomerTicks(props: Props) {
  const t = useText();
  const customers = useAppSelector((state) => state.customers.customers);
  // An empty store counts as not loaded, even if an earlier load found no customers.
  const list = useList(getCustomersActions, { isLoaded: customers.length > 0 });
  return (
    <TickList
      list={list}
      rows={customers}
      textsOf={({ name, address }) => ({ title: name, subtitle: address })}
      placeholder={t('placeholder.searchByCustomerNameOrId')}
      {...props}
    />
  );
}

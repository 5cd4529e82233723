/*
 * Lists the store's buyers and opens two windows from them. A press on a card opens the details
 * with that buyer, and from there the addresses open with only the buyer's id. The loading is left
 * to the list, which gets its rows from the server through the action it is given.
 */
import { CheckBoxInput } from '../../components/form/CheckBoxInput';
import { useOpening } from '../../components/window/useOpening';
import { useText } from '../../core/i18n';
import { StoreList } from '../StoreList';
import { AddressesListWindow } from './AddressesListWindow';
import type { EstoreBuyerCustomer } from './buyer';
import { estoreCustomers } from './buyerActions';
import { CustomerCard } from './CustomerCard';
import { CustomerDetailWindow } from './CustomerDetailWindow';

/** The buyers of the online store. */
export default function EstoreCustomers() {
  const t = useText();
  // Holds the pressed customer itself, so the window shows the row as it was loaded and needs no
  // request for it here.
  const details = useOpening<EstoreBuyerCustomer>();
  /** The addresses of a buyer, which open on top of the details. */
  const addresses = useOpening<number>();
  // The addresses come after the details in the tree because they open from them. The check box
  // switches between `true` and `undefined`, never `false`: unchecked means no condition, not
  // "only those without a subscription".
  return (
    <>
      <StoreList
        load={estoreCustomers}
        renderItem={(customer) => <CustomerCard customer={customer} onPress={details.open} />}
        moreFields={({ subscribed }, change) => (
          <CheckBoxInput
            title={t('estore.label.subscribedOnly')}
            checked={subscribed === true}
            onPress={() => change({ subscribed: subscribed ? undefined : true })}
          />
        )}
      />
      {details.render((window, customer) => (
        <CustomerDetailWindow {...window} customer={customer} onAddresses={() => addresses.open(customer.id)} />
      ))}
      {addresses.render((window, customerId) => (
        <AddressesListWindow {...window} customerId={customerId} />
      ))}
    </>
  );
}

/*
 * Loads the addresses of one buyer and lists them in a sheet, with a loader until they arrive. The
 * buyer's id is all it needs from outside; the addresses live in this component and are gone when
 * it unmounts.
 */
import { useState } from 'react';
import { useInitialValues } from '../../components/form/useInitialValues';
import { ActivityLoaderContent } from '../../components/list/Placeholders';
import { Sheet } from '../../components/window/Sheet';
import { useText } from '../../core/i18n';
import type { DeliveryAddress } from '../../core/slices/estore/estoreOneTimeOrder';
import { openOnMap } from '../openOnMap';
import { estoreCustomerAddressFetch } from './buyerActions';
import { ItemRow } from './ItemRow';

type Props = { customerId: number; visible: boolean; onClose: () => void };

/** The delivery addresses of a buyer. Pressing one shows it on the map. */
export function AddressesListWindow({ customerId, visible, onClose }: Props) {
  const t = useText();
  // Undefined means that the addresses haven't arrived yet, which shows the loader. An empty list
  // is a loaded one, so a buyer without addresses gets a sheet without rows rather than an endless
  // loader.
  const [addresses, setAddresses] = useState<DeliveryAddress[]>();
  useInitialValues(
    () => estoreCustomerAddressFetch({ customerId }),
    (result) => setAddresses(result.addresses),
    onClose,
  );
  return (
    <Sheet visible={visible} onClose={onClose} height={0.8} title={t('estore.label.addressList')} closeTitle={t('v2.filters.btn.close')}>
      {addresses ? (
        // An address may have been saved twice.
        addresses.map((address, index) => (
          <ItemRow key={String(index)} title={address.full_address} icon="place" onPress={() => openOnMap(address)} />
        ))
      ) : (
        <ActivityLoaderContent />
      )}
    </Sheet>
  );
}

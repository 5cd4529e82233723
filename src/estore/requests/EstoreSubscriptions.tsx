/*
 * Connects the stored subscription requests with a filterable list and a details sheet.
 * `StoreList` gets the loader and the rows separately: the rows come from the store, not from the
 * loader's result.
 */
import { useOpening } from '../../components/window/useOpening';
import type { SubscriptionRequest } from '../../core/slices/estore/estoreRecentSubscription';
import { useAppSelector } from '../../core/store';
import { StoreList } from '../StoreList';
import { requestButtons } from '../storeFilter';
import { EstoreSubscriptionCard } from './EstoreSubscriptionCard';
import { estoreSubscriptions } from './requestActions';
import { SubscriptionDetailsWindow } from './SubscriptionDetailsWindow';

/** The subscription requests. Pressing one opens a sheet to answer it. */
export default function EstoreSubscriptions() {
  const requests = useAppSelector((state) => state.estore.estoreRecentSubscription.subscriptionData);
  // Holds the pressed request for the sheet. The sheet also gets the current `requests`, so it can
  // show a newer state of that request than the one that was pressed.
  const details = useOpening<SubscriptionRequest>();
  return (
    <>
      <StoreList
        load={estoreSubscriptions}
        rows={requests}
        renderItem={(request) => <EstoreSubscriptionCard request={request} onPress={details.open} />}
        buttons={requestButtons}
      />
      {details.render((window, request) => (
        <SubscriptionDetailsWindow {...window} opened={request} requests={requests} />
      ))}
    </>
  );
}

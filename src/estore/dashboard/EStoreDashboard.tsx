/*
 * Shows the figures, the shortcuts and the latest orders and requests of the store. The action
 * writes what it loads to the shared state, and the screen reads the rows from there, while the
 * list hook only supplies the status and the ways to load again. A change to a row elsewhere in
 * that state therefore shows here too. Without a store, the benefits appear instead.
 */
import { NotLoaded } from '../../components/list/NotLoaded';
import { PullToRefresh } from '../../components/list/PullToRefresh';
import { useList } from '../../components/list/useList';
import { PageScroller } from '../../components/Page';
import { useOpening } from '../../components/window/useOpening';
import { useText } from '../../core/i18n';
import { navigate } from '../../core/navigation';
import type { SubscriptionRequest } from '../../core/slices/estore/estoreRecentSubscription';
import { useAppSelector } from '../../core/store';
import { EstoreSupport } from '../EstoreSupport';
import { OneTimeOrderCard } from '../orders/OneTimeOrderCard';
import { EstoreSubscriptionCard } from '../requests/EstoreSubscriptionCard';
import { SubscriptionDetailsWindow } from '../requests/SubscriptionDetailsWindow';
import { getEstoreDashboardData } from './dashboardActions';
import { RecentBlock } from './RecentBlock';
import { StoreManagement } from './StoreManagement';
import { TopCards } from './TopCards';

/** The owner's home screen of the online store, or its benefits if the dairy has no store. */
export default function EStoreDashboard() {
  const hasStore = useAppSelector((state) => state.user.user.estoreEnabled);
  // The store is a component of its own so that its hooks, and with them the request for the
  // dashboard, only run when there is a store.
  return hasStore ? <Store /> : <EstoreSupport />;
}

function Store() {
  const t = useText();
  // `isLoaded` tells whether the shared state has ever been filled, which is not the same as the
  // status of the latest request.
  const { isLoaded, recentOrders, recentSubscriptions } = useAppSelector((state) => state.estore.estoreDashboard);
  const { status, refresh, retry } = useList(getEstoreDashboardData);
  // A pull to refresh counts as loading too, so both blocks show their placeholder during it.
  const isLoading = status === 'loading' || status === 'refreshing';
  const details = useOpening<SubscriptionRequest>();

  // The figures and shortcuts stand outside the condition and stay usable when loading fails. The
  // retry only replaces the blocks if nothing was loaded before; after a failed refresh, the rows
  // already held show again. The window gets the current requests besides the opened one.
  return (
    <>
      <PageScroller refreshControl={<PullToRefresh refreshing={status === 'refreshing'} onRefresh={refresh} />}>
        <TopCards />
        <StoreManagement />
        {isLoaded || isLoading ? (
          <>
            <RecentBlock title={t('estore.label.recentOrders')} onAll={() => navigate('estoreOneTimeOrders')} isLoading={isLoading}>
              {recentOrders.map((order) => (
                <OneTimeOrderCard key={order.id} recentOrder={order} />
              ))}
            </RecentBlock>
            <RecentBlock title={t('estore.label.recentSubscriptions')} onAll={() => navigate('estoreSubscription')} isLoading={isLoading}>
              {recentSubscriptions.map((request) => (
                <EstoreSubscriptionCard key={request.id} request={request} onPress={details.open} />
              ))}
            </RecentBlock>
          </>
        ) : (
          <NotLoaded onRetry={retry} />
        )}
      </PageScroller>
      {details.render((window, request) => (
        <SubscriptionDetailsWindow {...window} opened={request} requests={recentSubscriptions} />
      ))}
    </>
  );
}

/*
 * Loads one customer and hands it to the three parts of the page: card, balance and menu. What the
 * server returned is overlaid with the customer's row from the store, so changes made on other
 * screens show up here. All parts share the same `refresh`. The route parameters decide where
 * leaving leads, and the header button follows the same path as the system's back.
 */
import { useNavigation } from '@react-navigation/native';
import { useEffect, useEffectEvent } from 'react';
import { CustomiseBackButton } from '../../components/CustomiseBackButton';
import { IconButton } from '../../components/IconButton';
import { PullToRefresh } from '../../components/list/PullToRefresh';
import { useList } from '../../components/list/useList';
import { PageScroller } from '../../components/Page';
import { useLeave } from '../../components/useLeave';
import { useBackPress } from '../../components/window/useBackPress';
import type { ScreenProps } from '../../core/routes';
import { noteDataChange } from '../../core/server/dataChanges';
import { useAppSelector } from '../../core/store';
import { color } from '../../core/theme';
import { call } from '../CallButton';
import type { CustomerProfile } from '../customer';
import { showCustomer } from '../customerActions';
import { ListItems } from './ListItems';
import { ProfileCard } from './ProfileCard';
import { TopInfoCard } from './TopInfoCard';

/** A customer's profile, which leads to all forms that change it. */
export default function ShowCustomerProfile({ route }: ScreenProps<'v2ShowCustomerProfile'>) {
  // The two flags name where the user came from. If both are set, `backDeliveryProp` wins in
  // `back`.
  const { id, forNewCust = false, backDeliveryProp = false, moveToCustomers = false } = route.params;
  const navigation = useNavigation();
  const { goBack, replace } = useLeave();
  const { status, rows, refresh } = useList<CustomerProfile>(
    async () => {
      const result = await showCustomer({ id, forNewCust, isBGCall: true });
      // `useList` works on rows, so the single customer is wrapped as a list of one. A failure is
      // passed on as it is.
      return result.success ? { success: true, rows: [result.customer] } : result;
    },
    { goesBack: true },
  );
  const [loaded] = rows;
  // The list has the changes that forms and payments have made since.
  const row = useAppSelector((state) => state.customers.customers.find((one) => one.id === id));
  // The order matters: fields of the store's row replace loaded ones. Without a row in the store
  // the loaded customer stands alone, and before loading the result is undefined even if the store
  // has a row.
  const customer = loaded && { ...loaded, ...row };
  const isLoading = status === 'loading' || status === 'refreshing';

  function back() {
    // Makes the delivery list reload, even if nothing was changed here.
    if (backDeliveryProp) noteDataChange();
    else if (moveToCustomers) return replace('customers');
    goBack();
  }
  // A handler is given only where leaving does more than go back.
  useBackPress(backDeliveryProp || moveToCustomers ? back : undefined);

  // Lets the header button run the current `back`, although the effect below sets the header again
  // only when the navigation or the number changes.
  const onBack = useEffectEvent(back);
  const mobileNo = customer?.mobile_no;
  useEffect(() => {
    navigation.setOptions({
      headerLeft: () => <CustomiseBackButton onPress={() => onBack()} />,
      headerRight: () => (mobileNo ? <IconButton name="call" label={mobileNo} color={color.white} onPress={() => call(mobileNo)} /> : null),
    });
  }, [navigation, mobileNo]);

  return (
    <PageScroller refreshControl={<PullToRefresh refreshing={isLoading} onRefresh={refresh} />}>
      <ProfileCard customer={customer} isLoading={isLoading} />
      <TopInfoCard customer={customer} isLoading={isLoading} reload={refresh} />
      <ListItems id={id} customer={customer} reload={refresh} />
    </PageScroller>
  );
}

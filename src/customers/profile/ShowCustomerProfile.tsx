import { useIsFocused, useNavigation } from '@react-navigation/native';
import { useEffect, useEffectEvent, useState } from 'react';
import { RefreshControl, ScrollView } from 'react-native';
import { CustomiseBackButton } from '../../components/CustomiseBackButton';
import { IconButton } from '../../components/IconButton';
import { useBackPress } from '../../components/useBackPress';
import { useLeave } from '../../components/useLeave';
import { onlyLosses, useReturn } from '../../components/useReturn';
import { bookChanges } from '../../core/bookChanges';
import type { ScreenProps } from '../../core/routes';
import { useAppSelector } from '../../core/store';
import { color, space } from '../../core/theme';
import { call } from '../CallButton';
import type { CustomerProfile } from '../customer';
import { showCustomer } from '../customerActions';
import { ListItems } from './ListItems';
import { ProfileCard } from './ProfileCard';
import { TopInfoCard } from './TopInfoCard';

/** Everything about one customer, and the way to each form that changes it. */
export default function ShowCustomerProfile({ route }: ScreenProps<'v2ShowCustomerProfile'>) {
  const { id, forNewCust = false, backDeliveryProp = false, moveToCustomers = false } = route.params;
  const navigation = useNavigation();
  const { goBack, replace } = useLeave();
  const [customer, setCustomer] = useState<CustomerProfile>();
  const [isLoading, setLoading] = useState(true);

  async function load(isUpdate = false) {
    setLoading(true);
    const answer = await showCustomer({ id, forNewCust, isBGCall: true });
    setLoading(false);
    if (answer.customer) setCustomer(answer.customer);
    // What stands there stays, and so does a form over it.
    else if (!answer.isCancelReq && !isUpdate) goBack();
  }
  useReturn(() => void load(true), onlyLosses);
  // Also on the way back from a form that was opened so early that its load of the customer cancelled this one.
  const isFocused = useIsFocused();
  const loadFirst = useEffectEvent(() => {
    if (!customer) void load();
  });
  useEffect(() => {
    if (isFocused) loadFirst();
  }, [isFocused]);

  // A form that has changed the customer leaves the new record in the list.
  const row = useAppSelector((state) => state.customers.customers.find((one) => one.id === id));
  useEffect(() => {
    if (row) setCustomer((held) => held && { ...held, ...row });
  }, [row]);

  function back() {
    // The round loads anew, also when nothing was changed here.
    if (backDeliveryProp) bookChanges.count += 1;
    else if (moveToCustomers) return replace('customers');
    goBack();
  }
  useBackPress(backDeliveryProp || moveToCustomers ? back : undefined);

  const onBack = useEffectEvent(back);
  const mobileNo = customer?.mobile_no;
  useEffect(() => {
    navigation.setOptions({
      headerLeft: () => <CustomiseBackButton onPress={() => onBack()} />,
      headerRight: () => (mobileNo ? <IconButton name="call" label={mobileNo} color={color.white} onPress={() => call(mobileNo)} /> : null),
    });
  }, [navigation, mobileNo]);

  return (
    <ScrollView
      contentContainerStyle={{ paddingBottom: space.l }}
      refreshControl={<RefreshControl refreshing={isLoading} onRefresh={() => void load()} colors={[color.brand]} />}
    >
      <ProfileCard customer={customer} isLoading={isLoading} />
      <TopInfoCard customer={customer} isLoading={isLoading} reload={() => void load()} />
      <ListItems id={id} customer={customer} reload={() => void load()} />
    </ScrollView>
  );
}

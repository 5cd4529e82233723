import { useNavigation } from '@react-navigation/native';
import { useEffect, useEffectEvent, useState } from 'react';
import { useLeave } from '../components/useLeave';
import type { ScreenProps } from '../core/routes';
import { ExpenseForm } from './ExpenseForm';
import { type FormDetail, noDetail } from './expense';
import { getExpenseFormDetail } from './expenseActions';

/** Enters a new expense, or changes the one that the route names. */
export default function AddEditExpense({ route }: ScreenProps<'addEditExpense'>) {
  const navigation = useNavigation();
  const { goBack } = useLeave();
  const id = route.params?.id;
  const [detail, setDetail] = useState<FormDetail>(noDetail);

  const load = useEffectEvent(async () => {
    const { success, data, isCancelReq } = await getExpenseFormDetail(id);
    if (success) setDetail(data);
    else if (!isCancelReq) goBack();
  });
  useEffect(() => {
    if (id) navigation.setOptions({ title: 'Edit Expenses' });
    void load();
  }, [navigation, id]);

  // The form starts over from what the service says.
  return <ExpenseForm key={detail === noDetail ? 'empty' : 'loaded'} id={id} detail={detail} />;
}

import { useNavigation } from '@react-navigation/native';
import { useEffect, useState } from 'react';
import { useInitialValues } from '../components/form/useInitialValues';
import type { ScreenProps } from '../core/routes';
import { ExpenseForm } from './ExpenseForm';
import { type FormDetail, noDetail } from './expense';
import { getExpenseFormDetail } from './expenseActions';

/** Creates an expense, or edits the one in the route's parameters. */
export default function AddEditExpense({ route }: ScreenProps<'addEditExpense'>) {
  const navigation = useNavigation();
  const id = route.params?.id;
  const [detail, setDetail] = useState<FormDetail>(noDetail);

  useInitialValues(
    () => getExpenseFormDetail(id),
    ({ data }) => setDetail(data),
  );
  useEffect(() => {
    if (id) navigation.setOptions({ title: 'Edit Expenses' });
  }, [navigation, id]);

  // The key resets the form once its values have loaded.
  return <ExpenseForm key={detail === noDetail ? 'empty' : 'loaded'} id={id} detail={detail} />;
}

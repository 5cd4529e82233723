import { StyleSheet } from 'react-native';
import { Fab } from '../components/Fab';
import { useText } from '../core/i18n';
import { navigate } from '../core/navigation';
import { space } from '../core/theme';

/** The button to add an expense. It is pale and at the left, since the rows have their "Approve" buttons at the right. */
export function AddExpActionBtn() {
  const t = useText();
  return (
    <Fab quiet name="add" label={t('v2.expenseManager.label.addExpenses')} onPress={() => navigate('addEditExpense')} style={styles.left} />
  );
}

const styles = StyleSheet.create({ left: { left: space.l, right: 'auto' } });

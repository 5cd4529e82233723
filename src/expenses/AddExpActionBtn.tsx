import { Fab } from '../components/Fab';
import { useText } from '../core/i18n';
import { navigate } from '../core/navigation';
import { useBrandDark } from '../core/side';
import { color } from '../core/theme';

/** Pale, since the rows under it have the approvals. */
export function AddExpActionBtn() {
  const t = useText();
  const tint = useBrandDark();
  return (
    <Fab
      name="add"
      color={tint}
      label={t('v2.expenseManager.label.addExpenses')}
      onPress={() => navigate('addEditExpense')}
      style={{ backgroundColor: color.line }}
    />
  );
}

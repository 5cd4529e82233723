/*
 * Lets the user tick the delivery persons of one sales group and saves the ticked ones as its new
 * set. Unlike the customers, they arrive in a single load without pages or filter, so `AssignPage`
 * has the whole list and the unticked ids needn't be sent.
 */
import { useText } from '../../core/i18n';
import { showSnackbarMessage } from '../../core/messages';
import type { ScreenProps } from '../../core/routes';
import { AssignPage } from '../AssignPage';
import { getSalesGroupsDBListAction, updateSalesGroupsDBListAction } from '../salesGroupActions';
import { useAssignable } from '../useAssignable';

/** Assigns delivery persons to a sales group. */
export default function SalesGroupAssignDeliveryPerson({ route }: ScreenProps<'salesGroupAssignDeliveryPerson'>) {
  const t = useText();
  const { salesGroupId } = route.params;
  const list = useAssignable(async () => {
    const result = await getSalesGroupsDBListAction({ salesGroupId });
    if (!result.success) return result;
    return {
      success: true,
      rows: result.persons.map(({ is_assign_sales_group, ...row }) => ({ ...row, isTicked: is_assign_sales_group })),
    };
  });

  // The ids replace the present set, so an empty array leaves the group without delivery persons.
  async function save(selectedDeliveryBoyIds: number[]) {
    const { success } = await updateSalesGroupsDBListAction({ salesGroupId, selectedDeliveryBoyIds });
    if (success) showSnackbarMessage({ message: t('message.recordUpdated') });
  }

  return <AssignPage list={list} onSave={({ ticked }) => save(ticked)} emptyText={t('message.noDeliveryBoyFound')} savesAlways />;
}

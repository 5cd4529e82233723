import { useEffect, useEffectEvent, useState } from 'react';
import { AppText } from '../../components/AppText';
import { SheetButtons } from '../../components/ButtonRow';
import { CancelButton } from '../../components/CancelButton';
import { CheckBoxInput } from '../../components/CheckBoxInput';
import { NoData } from '../../components/NoData';
import { ActivityLoaderContent } from '../../components/Placeholders';
import { Button } from '../../components/Press';
import { Sheet } from '../../components/Sheet';
import { useText } from '../../core/i18n';
import { showSnackbarMessage } from '../../core/messages';
import { type AssignableGroup, assignCustomerToSalesGroupsAction, getGroupListAssignedCustomer } from './assignmentActions';

type Props = { visible: boolean; onClose: () => void; customerId: number };

/** The sales groups of this customer, loaded once: what is ticked but not saved stays for the next opening. */
export function AssignGroupsWindow({ visible, onClose, customerId }: Props) {
  const t = useText();
  const [groups, setGroups] = useState<AssignableGroup[]>([]);
  const [status, setStatus] = useState<'new' | 'loading' | 'ready'>('new');

  const load = useEffectEvent(async () => {
    if (status !== 'new') return;
    setStatus('loading');
    const { data, message } = await getGroupListAssignedCustomer({ customerId });
    setStatus('ready');
    if (data) return setGroups(data);
    onClose();
    if (message) showSnackbarMessage({ message, isError: true });
  });
  useEffect(() => {
    if (visible) void load();
  }, [visible]);

  async function save() {
    const { success, message } = await assignCustomerToSalesGroupsAction({ customerId, groups });
    if (success) {
      showSnackbarMessage({ message: t('message.recordUpdated') });
      onClose();
    } else if (message) showSnackbarMessage({ message, isError: true, delay: 200 });
  }

  const isLoading = status !== 'ready';
  const close = () => !isLoading && onClose();
  const toggle = (group: AssignableGroup) =>
    setGroups(groups.map((one) => (one === group ? { ...group, is_cust_assigned: !group.is_cust_assigned } : one)));
  return (
    <Sheet
      visible={visible}
      onClose={close}
      title={t('salesGroup.headerTitle.salesGroups')}
      footer={
        <SheetButtons>
          <CancelButton title={t('btn.close')} disabled={isLoading} onPress={close} />
          <Button title={t('btn.save')} busyTitle={t('btn.submitting')} disabled={groups.length === 0} onPress={save} />
        </SheetButtons>
      }
    >
      <AppText tone="inkSoft" align="center">
        {t('message.assignCustomerToGroups')}
      </AppText>
      {isLoading ? (
        <ActivityLoaderContent />
      ) : groups.length === 0 ? (
        <NoData />
      ) : (
        groups.map((group) => (
          <CheckBoxInput key={group.id} title={group.group_name} checked={group.is_cust_assigned} onPress={() => toggle(group)} />
        ))
      )}
    </Sheet>
  );
}

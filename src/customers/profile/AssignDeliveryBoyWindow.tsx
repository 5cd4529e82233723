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
import { navigate } from '../../core/navigation';
import { assignDBAction, assignedDeliveryBoysAction, type Person } from './assignmentActions';

type Props = { visible: boolean; onClose: () => void; customerId: number };

/** Who brings this customer's milk. What is not saved is forgotten with the next opening. */
export function AssignDeliveryBoyWindow({ visible, onClose, customerId }: Props) {
  const t = useText();
  const [persons, setPersons] = useState<Person[]>([]);
  const [chosen, setChosen] = useState<number[]>([]);
  const [status, setStatus] = useState<'idle' | 'loading' | 'saving'>('idle');

  const load = useEffectEvent(async () => {
    setStatus('loading');
    const { deliveryBoys, assignedDeliveryBoys } = await assignedDeliveryBoysAction({ customerId });
    setStatus('idle');
    if (!deliveryBoys) return onClose();
    setPersons(deliveryBoys);
    setChosen(assignedDeliveryBoys.map(({ delivery_boy_id }) => delivery_boy_id));
  });
  useEffect(() => {
    if (visible) void load();
  }, [visible]);

  async function save() {
    setStatus('saving');
    const { success, message = '' } = await assignDBAction({ customerId, dbIds: chosen });
    setStatus('idle');
    onClose();
    showSnackbarMessage({ message, isError: !success, delay: 200 });
  }

  const close = () => status !== 'saving' && onClose();
  return (
    <Sheet
      visible={visible}
      onClose={close}
      title={t('v2.customerProfile.label.deliveryPersonTitle')}
      footer={
        <SheetButtons>
          <CancelButton title={t('btn.close')} disabled={status === 'saving'} onPress={close} />
          <Button
            title={t('btn.save')}
            busyTitle={t('btn.submitting')}
            disabled={status !== 'idle' || persons.length === 0}
            onPress={save}
          />
        </SheetButtons>
      }
    >
      <AppText tone="inkSoft" align="center">
        {t('v2.customerProfile.label.deliveryPersonSubTitle')}
      </AppText>
      {status === 'loading' ? (
        <ActivityLoaderContent />
      ) : persons.length === 0 ? (
        <NoData text={t('message.noDeliveryBoyAdded')}>
          <Button
            title={t('btn.deliveryBoyAdd')}
            onPress={() => {
              onClose();
              navigate('deliveryBoy');
            }}
          />
        </NoData>
      ) : (
        persons.map(({ id, name }) => (
          <CheckBoxInput
            key={id}
            title={name}
            checked={chosen.includes(id)}
            onPress={() => setChosen(chosen.includes(id) ? chosen.filter((one) => one !== id) : [...chosen, id])}
          />
        ))
      )}
    </Sheet>
  );
}

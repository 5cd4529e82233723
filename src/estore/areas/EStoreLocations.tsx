import { useCallback } from 'react';
import { View } from 'react-native';
import { Button } from '../../components/Button';
import { Fab } from '../../components/Fab';
import { List } from '../../components/list/List';
import { NoData } from '../../components/list/NoData';
import { useList } from '../../components/list/useList';
import { Shelf } from '../../components/Shelf';
import { ConfirmDialog } from '../../components/window/ConfirmDialog';
import { useOpening } from '../../components/window/useOpening';
import { useText } from '../../core/i18n';
import { showToast } from '../../core/messages';
import { navigate } from '../../core/navigation';
import type { EstoreDeliveryLocation } from '../../core/routes';
import { AreaCard, type AreaStep } from './AreaCard';
import { AreaPersonsWindow } from './AreaPersonsWindow';
import { AreaProductsWindow } from './AreaProductsWindow';
import { deleteEStore, getEStoreLocations } from './areaActions';
import { PaymentModeWindow } from './PaymentModeWindow';

/** The areas to which the online store delivers. */
export default function EStoreLocations() {
  const t = useText();
  const list = useList((page, isBGCall) => getEStoreLocations({ page, isBGCall }), { staleAfter: 'changesByOthers' });
  const { subject: opened, visible, open, close } = useOpening<{ step: AreaStep; area: EstoreDeliveryLocation }>();
  // Copies the area, since the sheets reload for a new object.
  const openStep = useCallback((step: AreaStep, area: EstoreDeliveryLocation) => open({ step, area: { ...area } }), [open]);

  async function remove() {
    close();
    if (!opened || !(await deleteEStore(opened.area)).success) return;
    showToast('Location Deleted');
    list.refresh();
  }

  const draw = () => navigate('selectLocationMap');
  const isOpen = (step: AreaStep) => visible && opened?.step === step;
  const windowOf = (step: AreaStep) => ({ area: opened?.area, visible: isOpen(step), onClose: close, onSaved: list.refresh });
  return (
    <View style={{ flex: 1 }}>
      <Shelf behind={50} />
      <List
        list={list}
        data={list.rows}
        keyExtractor={({ id }) => String(id)}
        renderItem={(area) => <AreaCard area={area} onStep={openStep} />}
        empty={
          <NoData text={`${t('estore.messages.haveYouForgetTo')}\n${t('estore.messages.createDeliveryLocation')}`}>
            <Button title={t('estore.label.clickHere')} onPress={draw} />
          </NoData>
        }
        hasFab
      />
      <Fab name="add" label={t('estore.messages.createDeliveryLocation')} onPress={draw} />
      <AreaProductsWindow {...windowOf('products')} />
      <AreaPersonsWindow {...windowOf('persons')} />
      <PaymentModeWindow {...windowOf('payment')} />
      <ConfirmDialog
        inputType="confirm"
        visible={isOpen('delete')}
        onClose={close}
        title={t('label.warning')}
        about={opened && { id: opened.area.id, name: opened.area.area_name }}
        descriptions={[{ title: t('message.warningDeleteMsg'), isDanger: false }]}
        onConfirm={remove}
      />
    </View>
  );
}

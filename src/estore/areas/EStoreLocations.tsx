/*
 * Lists the delivery areas page by page and opens the sheets that belong to them. A card reports a
 * step together with its area, and `useOpening` holds that pair as the one thing that is open, so
 * a single state decides between products, persons, payment and deletion. A successful change
 * refreshes the list. Drawing a new area happens on another screen, reached from the round button
 * or from the empty list.
 */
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
  // Pages are requested by number, and the list decides whether a load runs in the background.
  const list = useList((page, isBGCall) => getEStoreLocations({ page, isBGCall }), { staleAfter: 'changesByOthers' });
  // One state for all four steps, so opening one replaces the one before.
  const { subject: opened, visible, open, close, render } = useOpening<{ step: AreaStep; area: EstoreDeliveryLocation }>();
  // Stays the same function between renders for as long as `open` does, so the cards don't get a
  // new `onStep` each time.
  const openStep = useCallback((step: AreaStep, area: EstoreDeliveryLocation) => open({ step, area }), [open]);

  // Closes the dialog before the request starts. After a failure the list is left alone and no
  // toast is shown here; after a success the refresh takes the area out of the list.
  async function remove(area: EstoreDeliveryLocation) {
    close();
    if (!(await deleteEStore(area)).success) return;
    showToast('Location Deleted');
    list.refresh();
  }

  const draw = () => navigate('selectLocationMap');
  // The products and persons sheets are both mounted as soon as anything has been opened, so each
  // must check that the step is its own. With the step 'persons', the products sheet is present
  // but gets `visible` false.
  const isOpen = (step: AreaStep) => visible && opened?.step === step;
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
      {opened && (
        // Not inside `render`, since both sheets keep the rows that they have loaded for the next area.
        <>
          <AreaProductsWindow area={opened.area} visible={isOpen('products')} onClose={close} onSaved={list.refresh} />
          <AreaPersonsWindow area={opened.area} visible={isOpen('persons')} onClose={close} onSaved={list.refresh} />
        </>
      )}
      {render((window, { step, area }) => (
        <>
          {step === 'payment' && <PaymentModeWindow {...window} area={area} onSaved={list.refresh} />}
          {step === 'delete' && (
            <ConfirmDialog
              {...window}
              inputType="confirm"
              title={t('label.warning')}
              about={{ id: area.id, name: area.area_name }}
              descriptions={[{ title: t('message.warningDeleteMsg'), isDanger: false }]}
              onConfirm={() => remove(area)}
            />
          )}
        </>
      ))}
    </View>
  );
}

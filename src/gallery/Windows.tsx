import { useRef, useState } from 'react';
import { ScrollView } from 'react-native';
import { BTPrinterFinder, type PrinterFinder } from '../components/BTPrinterFinder';
import { Button } from '../components/Button';
import { DetailRow } from '../components/DetailRow';
import { FormSheet } from '../components/form/FormSheet';
import { TickList } from '../components/list/TickList';
import { GMapModal } from '../components/map/GMapModal';
import { ChangePositionModal } from '../components/window/ChangePositionModal';
import { ConfirmDialog } from '../components/window/ConfirmDialog';
import { OptionsSheet } from '../components/window/OptionsSheet';
import { Popup } from '../components/window/Popup';
import { SearchModal } from '../components/window/SearchModal';
import { Sheet } from '../components/window/Sheet';
import { TimePickerDialog } from '../components/window/TimePickerDialog';
import { useText } from '../core/i18n';
import { range } from '../core/Lib/numbers';
import { showAlert, showSnackbarMessage, showToast } from '../core/messages';
import { color } from '../core/theme';
import { people } from './samples';

type Shown = 'confirm' | 'reason' | 'question' | 'position' | 'search' | 'time' | 'options' | 'ticks' | 'record' | 'map';

export function Windows() {
  const t = useText();
  const [shown, setShown] = useState<Shown>();
  const [time, setTime] = useState('08:30 PM');
  const [ticked, setTicked] = useState<number[]>([]);
  const printer = useRef<PrinterFinder>(null);
  const close = () => setShown(undefined);
  const opener = (what: Shown, title: string) => <Button look="plain" title={title} onPress={() => setShown(what)} />;
  return (
    <ScrollView contentContainerStyle={{ padding: 10, gap: 10 }}>
      {opener('confirm', 'Confirm by a number')}
      <ConfirmDialog
        visible={shown === 'confirm'}
        onClose={close}
        inputType="confirm"
        title={t('message.deleteProduct')}
        descriptions={[
          { isDanger: false, title: t('message.afterDeletedYouCannotRestore') },
          { isDanger: true, title: t('message.afterDeletedScheduledSubscribed') },
        ]}
        onConfirm={close}
      />
      {opener('reason', 'Ask for a reason')}
      <ConfirmDialog
        visible={shown === 'reason'}
        onClose={close}
        inputType="inputReturn"
        title={t('btn.reject')}
        inputLabel={t('estore.messages.whyDoYouWantToDecline')}
        inputPlaceholder={t('estore.messages.enterYourMessage')}
        onConfirm={({ message }) => showToast(message)}
      />
      {opener('question', 'Yes or no')}
      <ConfirmDialog
        visible={shown === 'question'}
        onClose={close}
        inputType="messageOnly"
        title={t('message.unAssignCustomer')}
        onConfirm={close}
      />
      {opener('position', 'Change the place in a list')}
      <ChangePositionModal
        visible={shown === 'position'}
        onClose={close}
        currentPosition={30}
        positions={range(1, 200, 1)}
        setPosition={async (position) => {
          await new Promise((done) => setTimeout(done, 1000));
          close();
          showToast(`Position ${position}`);
        }}
      />
      {opener('search', 'Search among 5000')}
      <SearchModal
        visible={shown === 'search'}
        onClose={close}
        data={[{ id: undefined, name: t('placeholder.allCustomers') }, ...people]}
        onSelect={(id, name) => showToast(`${id} ${name}`)}
      />
      {opener('ticks', 'Tick some of 5000')}
      <FormSheet
        visible={shown === 'ticks'}
        onClose={close}
        title={t('label.selectCustomers')}
        height={0.9}
        plain
        submitTitle={t('btn.save')}
        onSubmit={close}
      >
        <TickList
          rows={people}
          textsOf={({ id, name }) => ({ title: name, subtitle: `#${id}` })}
          ticked={ticked}
          onChange={setTicked}
          all="found"
        />
      </FormSheet>
      {opener('record', 'One record')}
      <Sheet visible={shown === 'record'} onClose={close} title="#1 Ramesh Kumar Sharma">
        <DetailRow label={t('customer.address')} value="12, Gandhi Nagar, Near Shiv Mandir" onMap={() => showToast('Map')} />
        <DetailRow label={t('label.status')} value="Pending" tint={color.pendingText} />
      </Sheet>
      {opener('map', 'Choose a place')}
      <GMapModal
        visible={shown === 'map'}
        handleModal={close}
        setAddress={({ mapAddress }) => {
          close();
          showToast(mapAddress);
        }}
      />
      {opener('time', `Time: ${time}`)}
      <TimePickerDialog visible={shown === 'time'} onClose={close} title={t('label.tillTime')} value={time} onConfirm={setTime} />
      {opener('options', 'Options of a record')}
      <OptionsSheet
        visible={shown === 'options'}
        onClose={close}
        title={t('label.myProducts')}
        options={[
          { title: t('btn.edit'), icon: { name: 'edit' }, onPress: () => showToast('Edit') },
          { title: t('btn.delete'), icon: { name: 'delete' }, danger: true, onPress: () => showToast('Delete') },
        ]}
      />
      <Button
        look="plain"
        title="Popup"
        onPress={() =>
          Popup.show({
            type: 'Success',
            title: t('btn.sent'),
            textBody: t('message.recordsUpdated'),
            cancelBtn: true,
            callback: Popup.hide,
          })
        }
      />
      <Button look="plain" title="Find a printer" onPress={() => printer.current?.findAndBondDevice()} />
      <BTPrinterFinder ref={printer} callback={() => showToast('Print is done.')} />
      <Button look="plain" title="Alert" onPress={() => showAlert({ title: t('error.name'), message: t('error.412') })} />
      <Button
        look="plain"
        title="Error in a snackbar"
        onPress={() => showSnackbarMessage({ message: t('error.412'), isError: true, isInfinite: true })}
      />
    </ScrollView>
  );
}

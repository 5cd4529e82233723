/*
 * Lists buttons that each open one kind of window, from dialogs and sheets to the map, the printer
 * finder and messages. Most go through Opener, which keeps the open state and passes the window's
 * props to a render function; that function spreads them into the window or hands them over one by
 * one. Popup, the alert and the snackbar are opened by plain calls and need no such state. Chosen
 * values end up in a toast or in the page's own state, and nothing is sent.
 */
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
import { useOpening } from '../components/window/useOpening';
import { useText } from '../core/i18n';
import { range } from '../core/Lib/numbers';
import { showAlert, showSnackbarMessage, showToast } from '../core/messages';
import { color } from '../core/theme';
import { people } from './samples';

/**
 * Taken from the parameter of render in useOpening, so children is exactly what render accepts and
 * follows any change to it.
 */
type OpenerProps = { title: string; children: Parameters<ReturnType<typeof useOpening>['render']>[0] };

/** A button that opens a window. */
function Opener({ title, children }: OpenerProps) {
  // Each Opener has its own state, so opening one window leaves the others alone. The button calls
  // open without arguments, which keeps the press event out of it.
  const opened = useOpening();
  return (
    <>
      <Button look="plain" title={title} onPress={() => opened.open()} />
      {opened.render(children)}
    </>
  );
}

/**
 * Inside the render functions `window` is the set of props from Opener and hides the global of
 * that name. Where a handler is window.onClose or calls it, this page closes the window. The
 * handlers for the reason, the search, the time and the options only use the result and leave
 * closing to the window component.
 */
export function Windows() {
  const t = useText();
  // Also part of the opener's title, so a confirmed time is visible on the page at once.
  const [time, setTime] = useState('08:30 PM');
  // Kept here and not inside the sheet, so the ticks are still there when the sheet is closed and
  // opened again. It holds ids, not rows.
  const [ticked, setTicked] = useState<number[]>([]);
  // Null until BTPrinterFinder has mounted, which is why the button calls it with `?.`.
  const printer = useRef<PrinterFinder>(null);
  // The search list puts an entry without an id in front of the people, for all customers, so
  // onSelect can receive undefined as the id. The position window starts at 30, among the
  // positions that range(1, 200, 1) gives. The tick list gets its rows and ticks from this page,
  // while its FormSheet only closes on submit.
  return (
    <ScrollView contentContainerStyle={{ padding: 10, gap: 10 }}>
      <Opener title="Confirm by a number">
        {(window) => (
          <ConfirmDialog
            {...window}
            inputType="confirm"
            title={t('message.deleteProduct')}
            descriptions={[
              { isDanger: false, title: t('message.afterDeletedYouCannotRestore') },
              { isDanger: true, title: t('message.afterDeletedScheduledSubscribed') },
            ]}
            onConfirm={window.onClose}
          />
        )}
      </Opener>
      <Opener title="Ask for a reason">
        {(window) => (
          <ConfirmDialog
            {...window}
            inputType="inputReturn"
            title={t('btn.reject')}
            inputLabel={t('estore.messages.whyDoYouWantToDecline')}
            inputPlaceholder={t('estore.messages.enterYourMessage')}
            onConfirm={({ message }) => showToast(message)}
          />
        )}
      </Opener>
      <Opener title="Yes or no">
        {(window) => <ConfirmDialog {...window} inputType="messageOnly" title={t('message.unAssignCustomer')} onConfirm={window.onClose} />}
      </Opener>
      <Opener title="Change the place in a list">
        {(window) => (
          <ChangePositionModal
            {...window}
            currentPosition={30}
            positions={range(1, 200, 1)}
            setPosition={async (position) => {
              // Takes one second, like a slow save. Because setPosition is async, the window gets
              // a promise that is pending for that time.
              await new Promise((done) => setTimeout(done, 1000));
              // Closed only after the wait, so the window stays open while the move is under way.
              window.onClose();
              showToast(`Position ${position}`);
            }}
          />
        )}
      </Opener>
      <Opener title="Search among 5000">
        {(window) => (
          <SearchModal
            {...window}
            data={[{ id: undefined, name: t('placeholder.allCustomers') }, ...people]}
            onSelect={(id, name) => showToast(`${id} ${name}`)}
          />
        )}
      </Opener>
      <Opener title="Tick some of 5000">
        {(window) => (
          <FormSheet
            {...window}
            title={t('label.selectCustomers')}
            height={0.9}
            plain
            submitTitle={t('btn.save')}
            onSubmit={window.onClose}
          >
            <TickList
              rows={people}
              textsOf={({ id, name }) => ({ title: name, subtitle: `#${id}` })}
              ticked={ticked}
              onChange={setTicked}
              all="found"
            />
          </FormSheet>
        )}
      </Opener>
      <Opener title="One record">
        {(window) => (
          <Sheet {...window} title="#1 Ramesh Kumar Sharma">
            <DetailRow label={t('customer.address')} value="12, Gandhi Nagar, Near Shiv Mandir" onMap={() => showToast('Map')} />
            <DetailRow label={t('label.status')} value="Pending" tint={color.pendingText} />
          </Sheet>
        )}
      </Opener>
      <Opener title="Choose a place">
        {({ visible, onClose }) => (
          <GMapModal
            visible={visible}
            handleModal={onClose}
            setAddress={({ mapAddress }) => {
              // GMapModal names its props differently, so onClose is passed as handleModal instead
              // of being spread. Choosing an address closes the map here first, and the address is
              // then shown on the page below.
              onClose();
              showToast(mapAddress);
            }}
          />
        )}
      </Opener>
      <Opener title={`Time: ${time}`}>
        {(window) => <TimePickerDialog {...window} title={t('label.tillTime')} value={time} onConfirm={setTime} />}
      </Opener>
      <Opener title="Options of a record">
        {(window) => (
          <OptionsSheet
            {...window}
            title={t('label.myProducts')}
            options={[
              { title: t('btn.edit'), icon: { name: 'edit' }, onPress: () => showToast('Edit') },
              { title: t('btn.delete'), icon: { name: 'delete' }, danger: true, onPress: () => showToast('Delete') },
            ]}
          />
        )}
      </Opener>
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

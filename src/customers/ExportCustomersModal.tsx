/*
 * Collects whether to include deleted customers and whose customers to export, then requests a
 * file with these choices. The answer holds either a `url`, which is downloaded, or a message for
 * the user. The delivery persons for the picker come from the store and are loaded here.
 */
import { useState } from 'react';
import { Button } from '../components/Button';
import { ButtonRow } from '../components/ButtonRow';
import { CheckBoxInput } from '../components/form/CheckBoxInput';
import { Select } from '../components/form/Select';
import { useLoad } from '../components/list/useLoad';
import { CancelButton } from '../components/window/CancelButton';
import { Dialog } from '../components/window/Dialog';
import { useWasOpened } from '../components/window/useWasOpened';
import { useText } from '../core/i18n';
import { downloadAndPrint } from '../core/Lib/files';
import { showToast } from '../core/messages';
import { useAppSelector } from '../core/store';
import { getDeliveryBoysList } from '../staff/deliveryBoyActions';
import { getCustomerExportDetails } from './customerActions';

/** Saves the customers as an Excel file. The dialog then stays open, so that the user can save another selection. */
export function ExportCustomersModal({ visible, onClose }: { visible: boolean; onClose: () => void }) {
  const t = useText();
  const persons = useAppSelector((state) => state.deliveryPersons.deliveryBoys);
  const [withDeleted, setWithDeleted] = useState(false);
  // Only decides whether the picker is shown. The request looks at `personId` alone.
  const [isOfOnePerson, setOfOnePerson] = useState(false);
  const [personId, setPersonId] = useState<number>();
  // Waits for the first opening, so that a dialog that is never opened causes no request. The
  // result is not used here: the picker lists the persons that the store has at the time.
  useLoad((isBGCall) => getDeliveryBoysList({ isBGCall }), useWasOpened(visible));

  async function save() {
    // The checkbox is turned round for the request: ticked sends `active: false`, unticked sends
    // `active: true`. Without a chosen person, `deliveryBoyId` is undefined.
    const { url, message } = await getCustomerExportDetails({ deliveryBoyId: personId, active: !withDeleted });
    // The presence of a `url` decides between the download and the message. Nothing here calls
    // `onClose`, whatever the outcome.
    if (url) await downloadAndPrint({ url, pdfName: 'Export-customers', format: 'excel' });
    else showToast(message);
  }

  return (
    <Dialog visible={visible} onClose={onClose} hasCross title={t('label.exportCustomers')}>
      <CheckBoxInput title={t('label.includedDeletedCustomers')} checked={withDeleted} onPress={() => setWithDeleted(!withDeleted)} />
      <CheckBoxInput
        title={t('label.exportChBoxTitle')}
        checked={isOfOnePerson}
        onPress={() => {
          setOfOnePerson(!isOfOnePerson);
          // Forgets the person on every toggle. Otherwise, after choosing person 7 and removing
          // the tick, the export would still be limited to person 7 with no picker to show it.
          setPersonId(undefined);
        }}
      />
      {isOfOnePerson && (
        <Select
          label={t('label.selectDB')}
          data={[{ id: undefined, name: t('label.selectDB') }, ...persons]}
          value={personId}
          onChange={setPersonId}
        />
      )}
      <ButtonRow>
        <CancelButton onPress={onClose} />
        <Button title={t('btn.export')} onPress={save} />
      </ButtonRow>
    </Dialog>
  );
}

/*
 * Builds the speed dial of the customer screen from the user's role. The owner's entries come
 * first and the one for a single customer last, so that a delivery person is left with just that
 * one. The export opens a window held here, and the upload entry leads through a snackbar to the
 * download of a template.
 */
import { useState } from 'react';
import { type DialAction, SpeedDial } from '../components/window/SpeedDial';
import { t, useText } from '../core/i18n';
import { openLink } from '../core/Lib/links';
import { showSnackbarMessage } from '../core/messages';
import { navigate } from '../core/navigation';
import { Permission } from '../core/Permission';
import { settings } from '../core/settings';
import { downloadFileAction } from './customerActions';
import { ExportCustomersModal } from './ExportCustomersModal';

/** The menu to add customers and to download the list. A delivery person can only add customers one by one. */
export function AddCusBtn() {
  const t = useText();
  const [isExporting, setExporting] = useState(false);
  const isOwner = Permission.isMilkman();
  const forOwner: DialAction[] = [
    {
      title: t('fab.downloadCustomersList'),
      icon: { family: 'FontAwesome', name: 'cloud-download' },
      // Only sets the state: the window is rendered beside the dial, under the same owner check as
      // this entry.
      onPress: () => setExporting(true),
    },
    { title: t('fab.uploadCustomersList'), icon: { family: 'FontAwesome', name: 'file-excel-o' }, onPress: offerTemplate },
    {
      title: t('fab.addBulkCustomers'),
      icon: { family: 'Entypo', name: 'plus' },
      // This entry closes the menu itself before it leaves the screen.
      onPress: (close) => {
        close();
        navigate('selectCustomersFromContact');
      },
    },
  ];
  return (
    <>
      <SpeedDial
        label={t('fab.addCustomer')}
        name="person-add-alt-1"
        actions={[
          ...(isOwner ? forOwner : []),
          { title: t('fab.addCustomer'), icon: { family: 'Entypo', name: 'plus' }, onPress: () => navigate('v2CustomerProfileForm') },
        ]}
      />
      {isOwner && <ExportCustomersModal visible={isExporting} onClose={() => setExporting(false)} />}
    </>
  );
}

/**
 * Runs on a press, outside rendering, where the `useText` hook can't be called; hence the plain
 * `t`. As a `const` below the component it is still ready in time, since the component renders
 * only after the module has loaded.
 */
const offerTemplate = () =>
  showSnackbarMessage({
    message: t('message.downloadOurCustomerExcelTemplate', { mobileNo: settings.supportPhone }),
    btnText: t('btn.download'),
    onPressCallback: downloadTemplate,
  });

async function downloadTemplate() {
  const { url } = await downloadFileAction();
  // Without a `url` nothing opens.
  if (url) await openLink(url);
}

import { useList } from '../../components/list/useList';
import { useAppSelector } from '../../core/store';
import { getInvoiceData } from './invoiceSettingActions';

/** Returns the setting from the store. While it is missing, show `load` instead of the form, since saving would clear the settings. */
export function useInvoiceSetting(alwaysLoads = false) {
  const setting = useAppSelector((state) => state.invoiceSetting.invoiceSetting);
  const isMissing = setting.sendNotification === '';
  // `hasEdits` keeps later loads from overwriting what the user has typed.
  const { status, retry } = useList((_, isBGCall) => getInvoiceData(isBGCall), { wanted: alwaysLoads || isMissing, hasEdits: true });
  return { setting, isMissing, load: { status: status === 'failed' ? status : ('loading' as const), retry } };
}

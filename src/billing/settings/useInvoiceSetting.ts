import { useList } from '../../components/list/useList';
import { useAppSelector } from '../../core/store';
import { getInvoiceData } from './invoiceSettingActions';

/** What the store holds, and how its load stands while it is missing: saving would then empty the settings. */
export function useInvoiceSetting(isUpdated = false) {
  const setting = useAppSelector((state) => state.invoiceSetting.invoiceSetting);
  const isMissing = setting.sendNotification === '';
  // Once they are there, no load takes away what is typed over them.
  const { status, retry } = useList((_, isBGCall) => getInvoiceData(isBGCall), { wanted: isUpdated || isMissing, hasEdits: true });
  return { setting, isMissing, load: { status: status === 'failed' ? status : ('loading' as const), retry } };
}

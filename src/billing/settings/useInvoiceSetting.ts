import { useLoad } from '../../components/useLoad';
import { useAppSelector } from '../../core/store';
import { getInvoiceData } from './invoiceSettingActions';

/** What the store holds, and how its load stands while it is missing: saving would then empty the settings. */
export function useInvoiceSetting(isUpdated = false) {
  const setting = useAppSelector((state) => state.invoiceSetting.invoiceSetting);
  const isMissing = setting.sendNotification === '';
  const load = useLoad(getInvoiceData, isUpdated || isMissing);
  return { setting, isMissing, load };
}

/*
 * Fetches the summed bottle quantities for a history filter and shows them in a sheet with one row
 * per product. The rows come from the list hook and reach the sheet only once its status is ready.
 */
import { useList } from '../../components/list/useList';
import { useText } from '../../core/i18n';
import type { HistoryFilter } from '../../reports/history/history';
import { BottleSheet } from './BottleSheet';
import { type BottleSum, getBottleInOutCalc } from './bottleActions';

type Props = { filter: HistoryFilter; visible: boolean; onClose: () => void };

/** The totals of the bottle history. */
export function TotalInOutBottleModal({ filter, ...sheet }: Props) {
  const t = useText();
  // A failed call closes the sheet, but the result is still returned so that the hook gets its
  // outcome. On success, the sums are renamed to the `rows` that the hook expects.
  const { status, rows } = useList<BottleSum>(async () => {
    const result = await getBottleInOutCalc(filter);
    if (result.success) return { success: true, rows: result.data.sum_in_out_bottles };
    sheet.onClose();
    return result;
  });
  return (
    <BottleSheet
      {...sheet}
      empty={t('label.noRecord')}
      counts={[{ title: t('bottleMgmt.outQty') }, { title: t('bottleMgmt.inQty') }]}
      rows={status === 'ready' ? rows.map(({ product_name, out_qty, in_qty }) => [product_name, out_qty, in_qty]) : undefined}
    />
  );
}

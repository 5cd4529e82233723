import { useList } from '../../components/list/useList';
import { useText } from '../../core/i18n';
import type { HistoryFilter } from '../../reports/history/history';
import { BottleSheet } from './BottleSheet';
import { type BottleSum, getBottleInOutCalc } from './bottleActions';

type Props = { filter: HistoryFilter; visible: boolean; onClose: () => void };

/** The totals of the bottle history. */
export function TotalInOutBottleModal({ filter, ...sheet }: Props) {
  const t = useText();
  const { status, rows } = useList<BottleSum>(async () => {
    const answer = await getBottleInOutCalc(filter);
    if (answer.success) return { success: true, rows: answer.data.sum_in_out_bottles };
    sheet.onClose();
    return answer;
  });
  return (
    <BottleSheet
      {...sheet}
      counts={[{ title: t('bottleMgmt.outQty') }, { title: t('bottleMgmt.inQty') }]}
      rows={status === 'ready' ? rows.map(({ product_name, out_qty, in_qty }) => [product_name, out_qty, in_qty]) : undefined}
    />
  );
}

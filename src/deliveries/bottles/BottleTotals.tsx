/*
 * Turns the totals of each product into rows for the bottle sheet. Undefined totals are passed on
 * as undefined, not as an empty array, so that the sheet shows its skeleton.
 */
import { useText } from '../../core/i18n';
import { BottleSheet } from './BottleSheet';
import type { BottleTotal } from './bottleActions';

type Props = {
  visible: boolean;
  onClose: () => void;
  /** Undefined while they load. */
  totals?: BottleTotal[];
};

/** The bottles of all customers together. */
export function BottleTotals({ totals, ...sheet }: Props) {
  const t = useText();
  // Must keep the order of the numbers in the rows below: out, in, opening, balance.
  const counts = [
    { title: t('bottleMgmt.outQty') },
    { title: t('bottleMgmt.inQty') },
    { title: t('bottleMgmt.openingQty') },
    { title: t('bottleMgmt.balanceQty'), isBold: true },
  ];
  return (
    <BottleSheet
      {...sheet}
      counts={counts}
      rows={totals?.map((row) => [row.product_name, row.total_out, row.total_in, row.total_opening, row.total_balance])}
    />
  );
}

/*
 * Shows the quantity and amount of a report in a coloured strip, and opens the sheets with further
 * details. One state says which sheet is open: the totals, the quantities by product or the
 * download choice. The totals sheet leads on to the quantities by changing that state. Both the
 * strip and the totals sheet read the same `meta`, so they show placeholders together until the
 * list is known.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { AppText } from '../../components/AppText';
import { Button } from '../../components/Button';
import { Icon } from '../../components/Icon';
import { isKnown, type LoadedList } from '../../components/list/useList';
import { FootStrip } from '../../components/Page';
import { Press } from '../../components/Press';
import { CancelButton } from '../../components/window/CancelButton';
import { Sheet } from '../../components/window/Sheet';
import { useText } from '../../core/i18n';
import { money } from '../../core/Lib/numbers';
import { useBrand } from '../../core/side';
import type { PurchaseMeta } from '../../core/slices/milkCollection/buyMilkReport';
import { color, ruledRow, size, space } from '../../core/theme';
import type { ReportFilter } from '../reportFilter';
import { DownloadChoice, type Downloads } from './DownloadChoice';
import { QuantityDetail } from './QuantityDetail';

/**
 * `meta` is always passed, even while it is out of date; `list` tells whether its figures may be
 * shown. `filter` is only needed for the quantities, which have their own request.
 */
type Props = { list: LoadedList; meta: PurchaseMeta; filter: ReportFilter; files: Downloads };

/**
 * Only a missing value becomes '…'. A real zero keeps its digits: `figure(0, 2)` gives '0.00', and
 * `figure(12.345, 1)` gives '12.3'.
 */
const figure = (value: number | undefined, decimals: number) => value?.toFixed(decimals) ?? '…';

/** The totals of the whole report, with buttons for more details and for the downloads. */
export function PurchaseFooter({ list, meta: loaded, filter, files }: Props) {
  const t = useText();
  // A single value instead of three flags, so two sheets can't be open at once. Undefined means
  // that none is.
  const [opened, setOpened] = useState<'totals' | 'quantities' | 'files'>();
  const close = () => setOpened(undefined);
  // Until the list has loaded, the store may have the totals of another filter.
  const meta: Partial<PurchaseMeta> = isKnown(list) ? loaded : {};
  // Also serves as the accessibility label, so a screen reader gets the amount in full even where
  // the strip shrinks the text to fit. While the totals are unknown, `money` receives '…' instead
  // of digits.
  const total = `${t('collection.tab.total')}: ${money(figure(meta.totalAmount, 2))}`;
  return (
    <FootStrip style={[styles.bar, { backgroundColor: useBrand() }]}>
      <Press accessibilityLabel={total} aria-expanded={opened === 'totals'} onPress={() => setOpened('totals')} style={styles.totals}>
        <View style={styles.fill}>
          <AppText kind="strong" tone="white">{`${t('collection.tab.qty')}: ${figure(meta.totalQuantity, 1)}`}</AppText>
          <AppText kind="title" tone="white" numberOfLines={1} adjustsFontSizeToFit>
            {total}
          </AppText>
        </View>
        <Icon name="keyboard-arrow-up" size={28} color={color.white} />
      </Press>
      <Press accessibilityLabel={t('btn.download')} onPress={() => setOpened('files')} style={styles.download}>
        <Icon family="FontAwesome" name="cloud-download" color={color.white} />
        <AppText kind="strong" tone="white" align="center">
          {t('btn.download')}
        </AppText>
      </Press>
      <PurchaseTotals visible={opened === 'totals'} onClose={close} meta={meta} onQuantities={() => setOpened('quantities')} />
      <QuantityDetail visible={opened === 'quantities'} onClose={close} filter={filter} />
      <DownloadChoice visible={opened === 'files'} onClose={close} {...files} />
    </FootStrip>
  );
}

/**
 * Partial, since the footer passes an empty object until the list has loaded. Each figure must
 * therefore cope with undefined, which `figure` does.
 */
type TotalsProps = { meta: Partial<PurchaseMeta>; visible: boolean; onClose: () => void; onQuantities: () => void };

/**
 * Opening the quantities doesn't call `onClose`: the parent's state moves from 'totals' to
 * 'quantities', which hides this sheet and shows the other in one step. Calling `onClose`
 * afterwards would clear that state and close both.
 */
function PurchaseTotals({ visible, onClose, meta, onQuantities }: TotalsProps) {
  const t = useText();
  // Pairs of label and text, in the order shown. `as const` keeps them as pairs for the
  // destructuring below. The label is also the React key, so no two rows may have the same one.
  // Averages and the amount get two decimals, the quantity one.
  const rows = [
    [`${t('collection.tab.avgFat')} : `, figure(meta.avgFat, 2)],
    [`${t('collection.tab.avgSnf')}: `, figure(meta.avgSnf, 2)],
    [`${t('collection.tab.qty')}: `, figure(meta.totalQuantity, 1)],
    [`${t('collection.tab.total')}: `, money(figure(meta.totalAmount, 2))],
  ] as const;
  return (
    <Sheet
      visible={visible}
      onClose={onClose}
      title={t('tabs.detailView')}
      footer={
        <>
          <CancelButton title={t('v2.filters.btn.close')} onPress={onClose} style={styles.fill} />
          <Button title="Quantity Detail" onPress={onQuantities} style={styles.fill} />
        </>
      }
    >
      {rows.map(([label, value]) => (
        <View key={label} style={styles.row}>
          <AppText kind="strong" tone="milk" style={styles.fill}>
            {label}
          </AppText>
          <AppText kind="amount">{value}</AppText>
        </View>
      ))}
    </Sheet>
  );
}

/**
 * `totals` and `download` share the strip two to one, so the amount gets about two thirds of the
 * width.
 */
const styles = StyleSheet.create({
  fill: { flex: 1 },
  bar: { flexDirection: 'row' },
  totals: { flex: 2, minHeight: 60, paddingVertical: 6, paddingHorizontal: space.s, flexDirection: 'row', alignItems: 'center' },
  download: {
    flex: 1,
    paddingVertical: 6,
    paddingHorizontal: space.xs,
    alignItems: 'center',
    justifyContent: 'center',
    borderLeftWidth: 1,
    borderColor: color.white,
  },
  row: { ...ruledRow, minHeight: size.touch },
});

/*
 * Offers three ways to price purchased milk as boxes that open and close. The first box holds a
 * form for a rate by fat, and the other two lead to chart screens for cow or buffalo milk. The
 * screen keeps the id of the open box and passes each RateOption its state and a press handler, so
 * the boxes hold no state of their own. It also loads the rates, and shows a retry message if that
 * fails while they are still unknown.
 */
import { type ReactNode, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { AppText } from '../../components/AppText';
import { CardLayout } from '../../components/CardLayout';
import { CheckRow } from '../../components/form/CheckBoxInput';
import { Icon } from '../../components/Icon';
import { NotLoaded } from '../../components/list/NotLoaded';
import { useLoad } from '../../components/list/useLoad';
import { PageScroller } from '../../components/Page';
import { Picture } from '../../components/Picture';
import { Press } from '../../components/Press';
import type { PictureName } from '../../components/pictures';
import { Shelf } from '../../components/Shelf';
import { useText } from '../../core/i18n';
import { navigate } from '../../core/navigation';
import { useAppSelector } from '../../core/store';
import { color, radius, space } from '../../core/theme';
import { getMcRates } from '../mcRateActions';
import { FatRateForm } from './FatRateForm';

/** The ways to set the prices of the milk that the dairy buys. Only one of them is open at a time. */
export default function RateChartSelection() {
  const t = useText();
  // The id of the open box, or undefined while all are closed. A single value instead of a flag
  // per box is what keeps two boxes from being open together.
  const [open, setOpen] = useState<number>();
  // A failed load matters only while the rates of cow or buffalo milk are unknown. With both in
  // the store, the message stays hidden even though this load still has the status "failed".
  const load = useLoad(getMcRates);
  // The rates may have loaded on one of the chart screens since.
  const isKnown = useAppSelector(({ milkCollection: { mcRates } }) => mcRates.isKnown.cm && mcRates.isKnown.bm);
  // Pressing the open box closes it, and pressing another one switches to it. With box 1 open, a
  // press on box 2 sets 2, and a second press on box 2 sets undefined.
  const box = (id: number, title: string, note: string, content: ReactNode) => (
    <RateOption title={title} note={note} isOpen={open === id} onPress={() => setOpen(open === id ? undefined : id)}>
      {content}
    </RateOption>
  );
  return (
    <PageScroller keyboardShouldPersistTaps="handled" contentContainerStyle={styles.page}>
      <Shelf behind={60} />
      {load.status === 'failed' && !isKnown && <NotLoaded onRetry={load.retry} />}
      {box(1, t('collection.label.rateByFatOnly'), 'If you purchase the milk by FAT.', <FatRateForm />)}
      {box(2, t('collection.label.fatSNFRateAuto'), 'Create FAT & SNF Chart by Formula', <ChartButtons route="rateChartPrepare" />)}
      {box(
        3,
        t('collection.label.fatSNFRateManual'),
        'Create FAT & SNF Chart : Manually',
        <ChartButtons route="mcManualRateChartPrepare" />,
      )}
    </PageScroller>
  );
}

type OptionProps = { title: string; note: string; isOpen: boolean; onPress: () => void; children: ReactNode };

/**
 * The children are mounted only while the box is open. Closing it therefore discards any state
 * that they hold themselves, such as text in a form that isn't saved yet.
 */
const RateOption = ({ title, note, isOpen, onPress, children }: OptionProps) => (
  <CardLayout cardStyle={styles.option} cardItemStyle={styles.optionContent}>
    <CheckRow label={title} checked={isOpen} onPress={onPress} style={styles.head}>
      <View style={styles.fill}>
        <AppText kind="strong">{title}</AppText>
        <AppText kind="note" tone="inkSoft">
          {note}
        </AppText>
      </View>
      <Icon name={isOpen ? 'expand-more' : 'expand-less'} color={color.inkSoft} />
    </CheckRow>
    {isOpen && <View style={styles.content}>{children}</View>}
  </CardLayout>
);

/** The buttons for the charts of cow milk and buffalo milk. */
function ChartButtons({ route }: { route: 'rateChartPrepare' | 'mcManualRateChartPrepare' }) {
  // Both routes take the same parameters, so one component serves the calculated and the manual
  // chart.
  const t = useText();
  const button = (picture: PictureName, title: string, onPress: () => void) => (
    <Press accessibilityLabel={title} onPress={onPress} style={styles.animal}>
      <Picture name={picture} size={46} disc={64} />
      <AppText kind="strong" tone="milk" align="center">
        {title}
      </AppText>
    </Press>
  );
  // The milk type selects the chart, and the title is the last part of a text key: useChart turns
  // "prepareCowSnfChart" into "header.prepareCowSnfChart". Both have to change together, or the
  // header would name the wrong animal.
  return (
    <View style={styles.row}>
      {button('BuyProductDashboardImg', t('collection.label.cowSnfChart'), () =>
        navigate(route, { milkType: 'cm', title: 'prepareCowSnfChart' }),
      )}
      {button('buffaloIcon', t('collection.label.buffaloSnfChart'), () =>
        navigate(route, { milkType: 'bm', title: 'prepareBuffaloSnfChart' }),
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  page: { paddingVertical: space.xs },
  option: { marginVertical: space.xs },
  optionContent: { paddingVertical: 0, paddingHorizontal: 0 },
  head: { minHeight: 68, padding: space.s },
  content: { paddingHorizontal: space.s, paddingBottom: space.m },
  row: { flexDirection: 'row', gap: space.s },
  animal: {
    flex: 1,
    paddingVertical: space.m,
    paddingHorizontal: space.xs,
    alignItems: 'center',
    gap: space.s,
    borderWidth: 1,
    borderRadius: radius.card,
    borderColor: color.milk,
  },
});

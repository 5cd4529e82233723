import { type ReactElement, useMemo, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { AppText } from '../../components/AppText';
import { Button } from '../../components/Button';
import { type LoadedList, useList } from '../../components/list/useList';
import { Shelf } from '../../components/Shelf';
import { Spinner } from '../../components/Spinner';
import { useToday } from '../../components/useToday';
import { type TextKey, useText } from '../../core/i18n';
import type { MilkmanProduct } from '../../core/slices/milkmanDairyItems';
import { useAppSelector } from '../../core/store';
import { space } from '../../core/theme';
import { getMilkmanDairyItems } from '../../products/productActions';
import { type AnalysisPoint, buyMilkAnalysis } from '../mcBuyMilkActions';
import { DrawGraph } from './DrawGraph';
import { DropDownView } from './DropDownView';

/** The values to request from the service. On the 7th, "This Month" is the same as the last 7 days. */
const periods = {
  today: () => '1-day',
  last7Days: () => '7-day',
  last10Days: () => '10-day',
  thisMonth: (today: Date) => `${today.getDate()}-day`,
  last6Months: () => '6-month',
};
type Period = keyof typeof periods;
const titleOf = (period: Period): TextKey => `collection.graphDD.${period}`;

/** Retries a cancelled request: when the app starts, it loads the products too, which may cancel the request of this chart. */
async function loadProducts() {
  const result = await getMilkmanDairyItems(true);
  return result.isCancelReq ? getMilkmanDairyItems(true) : result;
}

/** A chart of how much of a product was bought in a period. The user chooses both. */
export function TopChartContainer() {
  const t = useText();
  const today = useToday();
  const products = useAppSelector((state) => state.milkmanDairyItems.milkmanDairyItems);
  const productsLoad = useList(loadProducts, { wanted: products.length === 0 });
  const [choice, choose] = useState<{ period: Period; productId?: number; from?: MilkmanProduct[] }>({ period: 'today' });
  const wanted = useMemo(() => {
    // When the products change, return to the first one.
    const product = products.find(({ id }) => choice.from === products && choice.productId === id) ?? products[0];
    return product && { product, period: choice.period, day: periods[choice.period](today) };
  }, [choice, products, today]);
  const [held, setHeld] = useState<{ points: AnalysisPoint[]; of: typeof wanted }>();
  const load = useList(
    async () => {
      const result = await buyMilkAnalysis({ day: wanted?.day ?? '', productId: wanted?.product.id, isBGCall: true });
      if (result.success) setHeld({ points: result.data.data, of: wanted });
      return result;
    },
    { wanted: wanted ?? false },
  );
  // After a failure, the chart keeps the old figures, so the fields keep their period and product too.
  const shown = (load.status === 'failed' && held?.of) || wanted;

  return (
    <Shelf style={styles.shelf}>
      <View style={styles.pickers}>
        <DropDownView
          label={t('collection.label.mcAnalysis')}
          data={(Object.keys(periods) as Period[]).map((id) => ({ id, name: t(titleOf(id)) }))}
          value={shown?.period ?? choice.period}
          onChange={(period) => choose({ period, productId: shown?.product.id, from: products })}
        />
        <DropDownView
          label={t('collection.label.byProduct')}
          data={products.map(({ id, product_name }) => ({ id, name: product_name }))}
          value={shown?.product.id}
          onChange={(productId) => choose({ period: shown?.period ?? choice.period, productId, from: products })}
        />
      </View>
      <View style={styles.graph}>
        {wanted ? (
          <WhenLoaded load={load} hasData={held !== undefined}>
            <DrawGraph data={held?.points ?? []} unit={shown?.product.unit ?? ''} />
          </WhenLoaded>
        ) : (
          <WhenLoaded load={productsLoad}>
            <Note text={t('message.productNotCreated')} />
          </WhenLoaded>
        )}
      </View>
    </Shelf>
  );
}

type WhenLoadedProps = { load: Pick<LoadedList, 'status' | 'retry'>; hasData?: boolean; children: ReactElement };

function WhenLoaded({ load, hasData = false, children }: WhenLoadedProps) {
  const t = useText();
  if (load.status === 'loading') return <Spinner size="large" color="#F1B63E" />;
  if (load.status !== 'failed' || hasData) return children;
  return (
    <>
      <Note text={t(load.retry ? 'message.notLoaded' : 'error.411')} />
      {load.retry && (
        <Button look="outline" title={t('btn.tryAgain')} icon={{ name: 'refresh' }} onPress={load.retry} style={styles.again} />
      )}
    </>
  );
}

const Note = ({ text }: { text: string }) => (
  <AppText kind="strong" tone="white" align="center">
    {text}
  </AppText>
);

const styles = StyleSheet.create({
  shelf: { paddingHorizontal: space.s, paddingBottom: 45 },
  pickers: { flexDirection: 'row', gap: space.s, marginTop: space.s },
  // Keeps the same height for boxes and bars, so that nothing jumps.
  graph: { minHeight: 182, paddingVertical: space.s, justifyContent: 'center' },
  again: { alignSelf: 'center', marginTop: space.s },
});

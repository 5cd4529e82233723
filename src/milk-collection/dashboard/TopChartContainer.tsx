import { useEffect, useEffectEvent, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { AppText } from '../../components/AppText';
import { Shelf } from '../../components/Shelf';
import { Spinner } from '../../components/Spinner';
import { useReturn } from '../../components/useReturn';
import { useToday } from '../../components/useToday';
import { type TextKey, useText } from '../../core/i18n';
import type { MilkmanProduct } from '../../core/slices/milkmanDairyItems';
import { useAppSelector } from '../../core/store';
import { space } from '../../core/theme';
import { type AnalysisPoint, buyMilkAnalysis } from '../mcBuyMilkActions';
import { DrawGraph } from './DrawGraph';
import { DropDownView } from './DropDownView';

/** What the service is asked for. On the 7th, "This Month" is the same as the last 7 days. */
const periods = {
  today: () => '1-day',
  last7Days: () => '7-day',
  last10Days: () => '10-day',
  thisMonth: (today: Date) => `${today.getDate()}-day`,
  last6Months: () => '6-month',
};
type Period = keyof typeof periods;
const titleOf = (period: Period): TextKey => `collection.graphDD.${period}`;

/** How much of one product came in, over a period to choose. */
export function TopChartContainer() {
  const t = useText();
  const today = useToday();
  const products = useAppSelector((state) => state.milkmanDairyItems.milkmanDairyItems);
  /** Another record loads anew, also one with equal values: a load may have failed. */
  const [choice, choose] = useState<{ period: Period; productId?: number; from?: MilkmanProduct[] }>({ period: 'today' });
  // Once the products have changed, the first one shows again.
  const product = products.find(({ id }) => choice.from === products && choice.productId === id) ?? products[0];
  const [points, setPoints] = useState<AnalysisPoint[]>([]);
  const [isLoading, setLoading] = useState(false);

  async function load() {
    if (!product) return;
    const answer = await buyMilkAnalysis({ day: periods[choice.period](today), productId: product.id, isBGCall: true });
    // A newer choice is on its way.
    if (answer.isCancelReq) return;
    setLoading(false);
    if (answer.success) setPoints(answer.data.data);
  }
  const begin = useEffectEvent(() => {
    setLoading(product !== undefined);
    void load();
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: each of them asks for other figures
  useEffect(begin, [products, choice, today]);
  useReturn((isOld) => isOld && void load());

  return (
    <Shelf style={styles.shelf}>
      <View style={styles.pickers}>
        <DropDownView
          label={t('collection.label.mcAnalysis')}
          data={(Object.keys(periods) as Period[]).map((id) => ({ id, name: t(titleOf(id)) }))}
          value={choice.period}
          onChange={(period) => choose({ ...choice, period })}
        />
        <DropDownView
          label={t('collection.label.byProduct')}
          data={products.map(({ id, product_name }) => ({ id, name: product_name }))}
          value={product?.id}
          onChange={(productId) => choose({ ...choice, productId, from: products })}
        />
      </View>
      <View style={styles.graph}>
        {isLoading ? <Spinner size="large" color="#F1B63E" /> : <DrawGraph data={points} unit={product?.unit ?? ''} />}
        {products.length === 0 && (
          <AppText kind="strong" tone="white" align="center">
            {t('message.productNotCreated')}
          </AppText>
        )}
      </View>
    </Shelf>
  );
}

const styles = StyleSheet.create({
  shelf: { paddingHorizontal: space.s, paddingBottom: 45 },
  pickers: { flexDirection: 'row', gap: space.s, marginTop: space.s },
  // As high for the boxes as for the bars, so that nothing jumps.
  graph: { minHeight: 182, paddingVertical: space.s, justifyContent: 'center' },
});

import { useEffect, useEffectEvent, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { AppText } from '../../components/AppText';
import { CancelButton } from '../../components/CancelButton';
import { NoData } from '../../components/NoData';
import { NotLoaded } from '../../components/NotLoaded';
import { ActivityLoaderContent } from '../../components/Placeholders';
import { Sheet } from '../../components/Sheet';
import { textOf, useText } from '../../core/i18n';
import { ruledRow, size } from '../../core/theme';
import { type ProductQuantity, quantityDetailAction } from '../mcBuyMilkActions';
import { type ReportFilter, reportWishes } from '../reportFilter';

type Props = { visible: boolean; onClose: () => void; filter: ReportFilter };

/** How much of each product was bought. */
export function QuantityDetail({ visible, onClose, filter }: Props) {
  const t = useText();
  return (
    <Sheet
      visible={visible}
      onClose={onClose}
      title={t('label.quantityDetail')}
      height={0.9}
      footer={<CancelButton title={t('v2.filters.btn.close')} onPress={onClose} style={styles.fill} />}
    >
      <Quantities filter={filter} />
    </Sheet>
  );
}

/** Made anew, and so loaded, with each opening. */
function Quantities({ filter }: Pick<Props, 'filter'>) {
  const [rows, setRows] = useState<ProductQuantity[] | 'loading' | 'failed'>('loading');
  const load = useEffectEvent(async () => {
    setRows('loading');
    const { success, data } = await quantityDetailAction(reportWishes(filter));
    setRows(success ? data : 'failed');
  });
  const [tries, setTries] = useState(0);
  // biome-ignore lint/correctness/useExhaustiveDependencies: each try loads it again
  useEffect(() => void load(), [tries]);

  if (rows === 'loading') return <ActivityLoaderContent />;
  if (rows === 'failed') return <NotLoaded onRetry={() => setTries(tries + 1)} />;
  if (rows.length === 0) return <NoData />;
  return rows.map(({ id, product_name, product_quantity, unit }) => (
    <View key={id} style={styles.row}>
      <AppText kind="strong" tone="milk" style={styles.fill}>
        {`${product_name} : `}
      </AppText>
      <AppText kind="amount">{`${product_quantity} ${textOf('sUnit', unit)}`}</AppText>
    </View>
  ));
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  row: { ...ruledRow, minHeight: size.touch },
});

import { useEffect, useEffectEvent, useState } from 'react';
import { ActivityIndicator, FlatList, StyleSheet, View } from 'react-native';
import { CancelButton } from '../components/CancelButton';
import { NoData } from '../components/NoData';
import { OptionRow } from '../components/OptionsSheet';
import { Button } from '../components/Press';
import { Sheet } from '../components/Sheet';
import { useText } from '../core/i18n';
import type { MilkmanProduct } from '../core/slices/milkmanDairyItems';
import { useAppSelector } from '../core/store';
import { color, space } from '../core/theme';
import { getMilkmanDairyItems } from './productActions';

type Props = {
  visible: boolean;
  onClose: () => void;
  /** The second line of a product. */
  subtitle: (product: MilkmanProduct) => string;
  onPick: (product: MilkmanProduct) => void;
  /** Leads to where a dairy without products makes one. */
  onAdd: () => void;
};

/** All products to choose from, loaded anew once for the screen that shows this. */
export function ProductListWindow({ visible, onClose, subtitle, onPick, onAdd }: Props) {
  const t = useText();
  const products = useAppSelector((state) => state.milkmanDairyItems.milkmanDairyItems);
  const [isLoading, setLoading] = useState(true);
  const load = useEffectEvent(async () => {
    const loaded = await getMilkmanDairyItems(true);
    setLoading(false);
    if (!loaded) onClose();
  });
  useEffect(() => void load(), []);

  return (
    <Sheet
      visible={visible}
      onClose={onClose}
      title={t('label.selectProduct')}
      plain
      footer={<CancelButton title={t('v2.filters.btn.close')} onPress={onClose} style={styles.fill} />}
    >
      {isLoading ? (
        <View style={styles.waiting}>
          <ActivityIndicator size="large" color={color.brand} />
        </View>
      ) : (
        <FlatList
          data={products}
          keyExtractor={({ id }) => String(id)}
          contentContainerStyle={styles.list}
          ListEmptyComponent={
            <NoData text={t('message.noProductAdded')}>
              <Button
                title={t('btn.addProduct')}
                onPress={() => {
                  onClose();
                  onAdd();
                }}
              />
            </NoData>
          }
          renderItem={({ item }) => (
            <OptionRow
              title={item.product_name}
              subtitle={subtitle(item)}
              onPress={() => {
                onPick(item);
                onClose();
              }}
            />
          )}
        />
      )}
    </Sheet>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  waiting: { flex: 1, justifyContent: 'center' },
  list: { flexGrow: 1, paddingHorizontal: space.m },
});

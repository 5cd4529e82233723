import { useEffect, useState } from 'react';
import { ActivityIndicator, FlatList, StyleSheet, View } from 'react-native';
import { CancelButton } from '../components/CancelButton';
import { NoData } from '../components/NoData';
import { OptionRow } from '../components/OptionsSheet';
import { Button } from '../components/Press';
import { Sheet } from '../components/Sheet';
import { useText } from '../core/i18n';
import { useBrand } from '../core/side';
import { useAppSelector } from '../core/store';
import { space } from '../core/theme';
import { CategoryFormModal } from './CategoryFormModal';
import { getProductCategories } from './productCategoryActions';

type Props = { visible: boolean; onClose: () => void; onPick: (categoryId: number) => void };

/** The product form's choice of a category; a new one can be made on the way. */
export function CategoryPicker({ visible, onClose, onPick }: Props) {
  const t = useText();
  const brand = useBrand();
  const categories = useAppSelector((state) => state.productCategories.productCategories);
  const [isLoading, setLoading] = useState(true);
  const [isAdding, setAdding] = useState(false);

  useEffect(() => {
    void getProductCategories(true).then(() => setLoading(false));
  }, []);

  return (
    <>
      <Sheet
        visible={visible}
        onClose={onClose}
        title={t('label.selectAProductCategory')}
        plain
        footer={<CancelButton title={t('v2.filters.btn.close')} onPress={onClose} style={styles.fill} />}
      >
        {isLoading ? (
          <View style={styles.waiting}>
            <ActivityIndicator size="large" color={brand} />
          </View>
        ) : (
          <FlatList
            data={categories}
            keyExtractor={({ id }) => String(id)}
            contentContainerStyle={styles.list}
            ListHeaderComponent={
              categories.length > 0 ? (
                <OptionRow title={t('v2.expenseManager.btn.label.addNewCategory')} icon={{ name: 'add' }} onPress={() => setAdding(true)} />
              ) : undefined
            }
            ListEmptyComponent={
              <NoData text={t('label.productCategoryNotAdded')}>
                <Button title={t('btn.addProductCategory')} onPress={() => setAdding(true)} />
              </NoData>
            }
            renderItem={({ item }) => (
              <OptionRow
                title={item.name}
                onPress={() => {
                  onPick(item.id);
                  onClose();
                }}
              />
            )}
          />
        )}
      </Sheet>
      <CategoryFormModal visible={isAdding} onClose={() => setAdding(false)} />
    </>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  waiting: { flex: 1, justifyContent: 'center' },
  list: { flexGrow: 1, paddingHorizontal: space.m },
});

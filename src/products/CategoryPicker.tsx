/*
 * Lets the user choose one category from a sheet, or open the form to create one. The options come
 * from the store, which the load fills. If the store has no categories, the option list is empty
 * and a notice with a create button takes its place.
 */
import { Button } from '../components/Button';
import { NoData } from '../components/list/NoData';
import { useLoad } from '../components/list/useLoad';
import { type Option, OptionsSheet } from '../components/window/OptionsSheet';
import { useOpening } from '../components/window/useOpening';
import { useText } from '../core/i18n';
import { useAppSelector } from '../core/store';
import { CategoryFormModal } from './CategoryFormModal';
import { getProductCategories } from './productCategoryActions';

/**
 * The value is the id of the chosen category. Null or undefined matches no id, so no option is
 * marked as chosen.
 */
type Props = { visible: boolean; onClose: () => void; value?: number | null; onPick: (categoryId: number) => void };

/** The category choice of the product form. The user can also create a new category here. */
export function CategoryPicker({ visible, onClose, value, onPick }: Props) {
  const t = useText();
  const categories = useAppSelector((state) => state.productCategories.productCategories);
  // The argument is the one that ProductCategory passes on as isBGCall.
  const load = useLoad(() => getProductCategories(true));
  const form = useOpening();
  // Shared by the first option and the button of the empty notice, so both open the same form.
  const add = () => form.open();

  // Stands before the categories, so it is in reach without scrolling. It sets keepsOpen, unlike
  // the category options, because the user still has to pick after creating.
  const addFirst: Option = {
    title: t('v2.expenseManager.btn.label.addNewCategory'),
    icon: { name: 'add' },
    onPress: add,
    keepsOpen: true,
  };
  return (
    <>
      <OptionsSheet
        visible={visible}
        onClose={onClose}
        title={t('label.selectAProductCategory')}
        load={load}
        options={
          categories.length > 0
            ? [addFirst, ...categories.map(({ id, name }) => ({ title: name, chosen: id === value, onPress: () => onPick(id) }))]
            : []
        }
        empty={
          <NoData text={t('label.productCategoryNotAdded')}>
            <Button title={t('btn.addProductCategory')} onPress={add} />
          </NoData>
        }
      />
      {form.render((window) => (
        <CategoryFormModal {...window} />
      ))}
    </>
  );
}

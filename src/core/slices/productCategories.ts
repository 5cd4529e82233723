/*
 * Holds the product categories as a single list without paging. A load replaces the list, and the
 * other actions add, change or remove one row, each time in a new state object.
 */
import { changeById, removeById } from './rows';

export type ProductCategoryRecord = {
  id: number;
  name: string;
  position: number;
  category_image_url: string;
  show_on_cust_app: boolean;
};

type ProductCategoriesAction =
  | { type: 'SET_PRODUCT_CATEGORIES'; productCategories: ProductCategoryRecord[] }
  | { type: 'ADD_PRODUCT_CATEGORY'; productCategory: ProductCategoryRecord }
  | { type: 'UPDATE_PRODUCT_CATEGORY'; productCategory: Pick<ProductCategoryRecord, 'id'> & Partial<ProductCategoryRecord> }
  | { type: 'DELETE_PRODUCT_CATEGORY'; id: number };

const initial = { productCategories: [] as ProductCategoryRecord[] };

export function productCategories(state = initial, action: ProductCategoriesAction): typeof initial {
  switch (action.type) {
    case 'SET_PRODUCT_CATEGORIES':
      return { productCategories: action.productCategories };
    case 'ADD_PRODUCT_CATEGORY':
      // The new category goes to the end whatever its `position`, since nothing here sorts.
      return { productCategories: [...state.productCategories, action.productCategory] };
    case 'UPDATE_PRODUCT_CATEGORY': {
      // Fields that the action leaves out keep their values: { id: 4, name: 'Ghee' } renames
      // category 4 and keeps its image.
      const change = (row: ProductCategoryRecord) => ({ ...row, ...action.productCategory });
      return { productCategories: changeById(state.productCategories, action.productCategory.id, change) };
    }
    case 'DELETE_PRODUCT_CATEGORY':
      return { productCategories: removeById(state.productCategories, action.id) };
    default:
      return state;
  }
}

/*
 * Fills the shared tick list with products, with a search field on top. Unlike the result of an
 * ordinary call, the products are read from the store, so the rows follow the store whenever it
 * changes.
 */
import { textOf, useText } from '../../core/i18n';
import { useAppSelector } from '../../core/store';
import { getMilkmanDairyItems } from '../../products/productActions';
import { AreaLinksWindow, type AreaWindowProps } from './AreaLinksWindow';
import { addEstoreDeliveryLocationProductsAction, getEStoreLocationProducts } from './areaActions';

/** Chooses the products that can be ordered in an area. */
export function AreaProductsWindow(props: AreaWindowProps) {
  const t = useText();
  // The rows are built anew from this on each render. A product without a category gets just its
  // unit in brackets as the subtitle, and one that isn't public also carries a warning.
  const products = useAppSelector((state) => state.milkmanDairyItems.milkmanDairyItems);
  return (
    <AreaLinksWindow
      {...props}
      title={t('estore.label.productList')}
      rows={products.map(({ id, product_name, product_category_name, unit, is_public }) => ({
        id,
        title: product_name,
        subtitle: `${product_category_name ?? ''}(${textOf('sUnit', unit)})`,
        warning: is_public ? undefined : t('estore.messages.notSetToShowOnCustomer'),
      }))}
      loadRows={() => getMilkmanDairyItems(true)}
      loadLinks={getEStoreLocationProducts}
      save={(locationId, productIds) => addEstoreDeliveryLocationProductsAction({ locationId, productIds })}
      nothing={t('message.noProductAdded')}
      hasSearch
    />
  );
}

import { lazy } from '../core/lazy';
import { Drawer } from './Drawer';
import { SaleNavigator } from './SaleNavigator';

const SaleMenu = lazy(() => import('./SaleMenu'));

/** The screens and the menu of the sale and delivery side. */
export default function SaleDrawer() {
  return (
    <Drawer menu={SaleMenu}>
      <SaleNavigator />
    </Drawer>
  );
}

import { lazy } from '../core/lazy';
import { Drawer } from './Drawer';
import { SaleNavigator } from './SaleNavigator';

const SaleMenu = lazy(() => import('./SaleMenu'));

/** The sale and delivery side: its screens, and the menu that slides over them. */
export default function SaleDrawer() {
  return (
    <Drawer menu={SaleMenu}>
      <SaleNavigator />
    </Drawer>
  );
}

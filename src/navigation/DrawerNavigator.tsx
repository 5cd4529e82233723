import { lazy } from '../core/lazy';
import { Drawer } from './Drawer';
import { KxNavigator } from './KxNavigator';

const KxCustomDrawerContent = lazy(() => import('./KxCustomDrawerContent'));

/** The sale and delivery side: its screens, and the menu that slides over them. */
export default function DrawerNavigator() {
  return (
    <Drawer menu={KxCustomDrawerContent}>
      <KxNavigator />
    </Drawer>
  );
}

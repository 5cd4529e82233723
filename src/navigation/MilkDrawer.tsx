import { lazy } from '../core/lazy';
import { Drawer } from './Drawer';
import { MilkNavigator } from './MilkNavigator';

const MilkMenu = lazy(() => import('./MilkMenu'));

/** The screens and the menu of the milk-collection side. */
export default function MilkDrawer() {
  return (
    <Drawer menu={MilkMenu}>
      <MilkNavigator />
    </Drawer>
  );
}

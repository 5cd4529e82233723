import { lazy } from '../core/lazy';
import { Drawer } from './Drawer';
import { MilkNavigator } from './MilkNavigator';

const MilkMenu = lazy(() => import('./MilkMenu'));

/** The milk-collection side: its screens, and the menu that slides over them. */
export default function MilkDrawer() {
  return (
    <Drawer menu={MilkMenu}>
      <MilkNavigator />
    </Drawer>
  );
}

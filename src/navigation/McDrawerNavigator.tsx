import { lazy } from '../core/lazy';
import { Drawer } from './Drawer';
import { McNavigator } from './McNavigator';

const MCCustomDrawerContent = lazy(() => import('./MCCustomDrawerContent'));

/** The milk-collection side: its screens, and the menu that slides over them. */
export default function McDrawerNavigator() {
  return (
    <Drawer menu={MCCustomDrawerContent}>
      <McNavigator />
    </Drawer>
  );
}

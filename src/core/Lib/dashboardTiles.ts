import type { DashboardTile } from '../slices/dashboardItems';
import type { User } from '../slices/user';

/** The tiles in the order that the account starts with. */
export function getSortedDashboardItems(tiles: DashboardTile[], user: Pick<User, 'isCustomiseDashboard'>) {
  const order = user.isCustomiseDashboard ? 'seqForCustomizationOn' : 'seqForCustomizationOff';
  return [...tiles].sort((a, b) => a[order] - b[order]);
}

/** The tiles or menu entries that the user may see, in the order given. */
export function getDashboardMenuItems<Item extends Pick<DashboardTile, 'v1' | 'v2' | 'db'>>(
  items: Item[],
  user: Pick<User, 'v2' | 'role'>,
) {
  const generation = user.v2 ? 'v2' : 'v1';
  return items.filter((item) => item[generation] && (user.role === 'milkman' || item.db));
}

import type { TextKey } from '../i18n';
import type { RouteName } from '../routes';

/** A tile of the sale side's dashboard. Tiles are saved on the device, so they hold only plain data that a later build can read. */
export type DashboardTile = {
  /** The position on the standard dashboard. */
  seqForCustomizationOff: number;
  /** The position on a customised dashboard. It also identifies a saved tile. */
  seqForCustomizationOn: number;
  title: TextKey;
  subTitle: TextKey;
  iconClass: string;
  iconName: string;
  /** The name of the picture. */
  imgName: string;
  /** Whether it shows on a customised dashboard. */
  showDashboard: boolean;
  /** The users who see it: accounts of the older (`v1`) or newer generation (`v2`), and their delivery persons (`db`). */
  v1: boolean;
  v2: boolean;
  db: boolean;
} & ({ findAction: true; action: RouteName } | { findAction: false; action: 'handleSwitch' });

type DashboardItemsAction =
  | { type: 'ADD_DASHBOARD_ITEMS' | 'ADD_NEW_ITEM'; data: DashboardTile[] }
  | { type: 'TOGGLE_DASHBOARD_ITEM'; data: DashboardTile }
  | { type: 'DASHBORD_ITEMS_PER_ROW'; data: 2 | 3 };

const initial = { dashboardItems: [] as DashboardTile[], dashboarItemsPerRow: 3 as 2 | 3 };

/** The signed-in user's tiles. They are kept after the sign-out. */
export function dashboardItems(state = initial, action: DashboardItemsAction): typeof initial {
  switch (action.type) {
    case 'ADD_DASHBOARD_ITEMS':
      return { ...state, dashboardItems: action.data };
    case 'ADD_NEW_ITEM':
      return { ...state, dashboardItems: [...state.dashboardItems, ...action.data] };
    case 'TOGGLE_DASHBOARD_ITEM': {
      const changed = action.data;
      const isSame = (tile: DashboardTile) => tile.seqForCustomizationOn === changed.seqForCustomizationOn;
      return { ...state, dashboardItems: state.dashboardItems.map((tile) => (isSame(tile) ? changed : tile)) };
    }
    case 'DASHBORD_ITEMS_PER_ROW':
      return { ...state, dashboarItemsPerRow: action.data };
    default:
      return state;
  }
}

import { t } from '../core/i18n';
import { showSnackbarMessage } from '../core/messages';
import { apiGet, apiRequest } from '../core/server/apiClient';
import { type ActionResult, backgroundCall, isList, isOptional, isRecord, isYes } from '../core/server/serverCalls';
import type { DashboardTile } from '../core/slices/dashboardItems';
import { dispatch } from '../core/store';

type Shifts = { morning: number; evening: number };
/** Each report may be missing. The keys of `earnings` are months, such as "Jan 2027". */
export type Figures = { sells?: Shifts; purchases?: Shifts; earnings?: Record<string, number> };

export type AppBanner = {
  type: string;
  banner_url: string;
  /** Opens outside the app. Empty if the banner leads to a screen of the app. */
  external_url?: string;
  /** The name of a route, or "showImage" to show the banner itself. */
  navigate_to?: string;
};

export const getDashboardTopDataReport = () => backgroundCall(apiGet('/api/v2/analysis/mob_app_dashboard_data'), isRecord<Figures>);

export async function getBusinessAppBanners(): Promise<ActionResult<{ rows: AppBanner[] }>> {
  const result = await backgroundCall(apiGet('/api/v2/business_app_banners'), { banners: isOptional(isList<AppBanner>) });
  return result.success ? { success: true, rows: result.data.banners || [] } : result;
}

/** Enables the customised dashboard for the account, from the next sign-in on. */
export const activeCustomiseDashboard = (): Promise<ActionResult> =>
  backgroundCall(apiRequest('/api/v1/users/enable_customise_mob_dashboard'), { success: isYes }, { screenTells: true });

/** Replaces all of the user's tiles. */
export const addDashboardItems = (items: DashboardTile[]) => dispatch({ type: 'ADD_DASHBOARD_ITEMS', data: items });
/** Adds tiles after the others. */
export const addNewDashboardItems = (items: DashboardTile[]) => dispatch({ type: 'ADD_NEW_ITEM', data: items });
export const toggleDashboardItems = (tile: DashboardTile) => dispatch({ type: 'TOGGLE_DASHBOARD_ITEM', data: tile });
export const setDashboardItemsPerRow = (count: 2 | 3) => dispatch({ type: 'DASHBORD_ITEMS_PER_ROW', data: count });

/** Not at the top, where the message would cover "Reset" on a narrow phone. */
export const tellDashboardUpdated = () => showSnackbarMessage({ message: t('customiseDashboard.dashboardUpdate'), isAtTop: false });

import { apiGet, apiRequest } from '../core/apiClient';
import { t } from '../core/i18n';
import { showToast } from '../core/messages';
import { type ActionResult, backgroundCall, isList, isOptional, isRecord, isYes } from '../core/serverCalls';
import type { DashboardTile } from '../core/slices/dashboardItems';
import { dispatch } from '../core/store';

type Shifts = { morning: number; evening: number };
/** Each may be missing. Earnings stand under their month: "Jan 2027". */
export type Figures = { sells?: Shifts; purchases?: Shifts; earnings?: Record<string, number> };

export type Banner = {
  type: string;
  banner_url: string;
  /** Opened outside the app; empty when the banner leads to one of its screens. */
  external_url?: string;
  /** A route, or "showImage" for the banner itself. */
  navigate_to?: string;
};

export const getDashboardTopDataReport = () => backgroundCall(apiGet('/api/v2/analysis/mob_app_dashboard_data'), isRecord<Figures>);

export async function getBusinessAppBanners(): Promise<ActionResult<{ banners: Banner[] }>> {
  const answer = await backgroundCall(apiGet('/api/v2/business_app_banners'), { banners: isOptional(isList<Banner>) });
  return answer.success ? { success: true, banners: answer.data.banners || [] } : answer;
}

/** Switches customising on for the account; the app learns it at the next sign-in. */
export const activeCustomiseDashboard = (): Promise<ActionResult> =>
  backgroundCall(apiRequest('/api/v1/users/enable_customise_mob_dashboard'), { success: isYes });

export const addDashboardItems = (items: DashboardTile[]) => dispatch({ type: 'ADD_DASHBOARD_ITEMS', data: items });
export const addNewDashboardItems = (items: DashboardTile[]) => dispatch({ type: 'ADD_NEW_ITEM', data: items });
export const toggleDashboardItems = (tile: DashboardTile) => dispatch({ type: 'TOGGLE_DASHBOARD_ITEM', data: tile });
export const setDashboardItemsPerRow = (count: 2 | 3) => dispatch({ type: 'DASHBORD_ITEMS_PER_ROW', data: count });

/** After each switch: it lies on no other, nor on "Reset". */
export const tellDashboardUpdated = () => showToast(t('customiseDashboard.dashboardUpdate'));

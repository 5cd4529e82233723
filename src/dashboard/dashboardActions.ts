import { apiGet, apiPost } from '../core/apiClient';
import { t } from '../core/i18n';
import { showSnackbarMessage } from '../core/messages';
import { type Outcome, reasonOf } from '../core/refusal';
import type { DashboardTile } from '../core/slices/dashboardItems';
import { post } from '../core/store';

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

export async function getDashboardTopDataReport() {
  const answer = await apiGet<Figures>('/api/v2/analysis/mob_app_dashboard_data');
  if (answer.ok) return { success: true, data: answer.data } as const;
  return { success: false, message: 'Unable to fetch earning report, please try again later' } as const;
}

export async function getBusinessAppBanners() {
  const answer = await apiGet<{ banners?: Banner[] }>('/api/v2/business_app_banners');
  return answer.ok ? ({ success: true, data: answer.data } as const) : ({ success: false } as const);
}

/** Switches customising on for the account; the app learns it at the next sign-in. */
export async function activeCustomiseDashboard() {
  const answer = await apiPost<Outcome>('/api/v1/users/enable_customise_mob_dashboard');
  return answer.ok ? { success: answer.data.success, message: reasonOf(answer.data) } : { success: false };
}

export const addDashboardItems = (items: DashboardTile[]) => post({ type: 'ADD_DASHBOARD_ITEMS', data: items });
export const addNewDashboardItems = (items: DashboardTile[]) => post({ type: 'ADD_NEW_ITEM', data: items });
export const toggleDashboardItems = (tile: DashboardTile) => post({ type: 'TOGGLE_DASHBOARD_ITEM', data: tile });
export const setDashboardItemsPerRow = (count: 2 | 3) => post({ type: 'DASHBORD_ITEMS_PER_ROW', data: count });

export const tellDashboardUpdated = (delay = 0) => showSnackbarMessage({ message: t('customiseDashboard.dashboardUpdate'), delay });

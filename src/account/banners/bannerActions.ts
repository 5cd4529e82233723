import { apiDelete, apiGet, apiPatch, apiPost } from '../../core/server/apiClient';
import { type ActionResult, blockingCall, callFor, isAmount, isAny, isList, isRecord, isYes } from '../../core/server/serverCalls';
import type { PageResponse } from '../../core/slices/rows';
import type { Banner, BannerTerms } from './banner';

const BANNERS = '/api/v2/cust_app_banners';
const screenTells = { screenTells: true };

/** Loads a page of banners, together with their current price. */
export const getBannersAction = (page: number, isBGCall: boolean) =>
  callFor(isBGCall)(apiGet(BANNERS, { page }), {
    banners: isList<Banner>,
    banner_days: isRecord<BannerTerms['banner_days']>,
    banner_plan: isRecord<BannerTerms['banner_plan']>,
    meta: isAny<PageResponse | undefined>,
  });

type Content = {
  /** A new picture as a data URL. Without one, the banner keeps its picture. */
  banner_image?: string;
  description: string;
  video_url: string;
};

type Created = ActionResult<{ data: { cust_app_banner: Banner; payable: number | string } }>;

/** Customers don't see the banner until `payable` is paid, unless it is 0. */
export const uploadBannerAction = (cust_app_banner: Content & { start_date: Date; end_date: Date }): Promise<Created> =>
  blockingCall(
    apiPost(BANNERS, { cust_app_banner }),
    { success: isYes, cust_app_banner: isRecord<Banner>, payable: isAmount },
    screenTells,
  );

/** The dates of a banner can't be changed. */
export const updateBannerAction = (id: number, cust_app_banner: Content): Promise<ActionResult<{ data: { cust_app_banner: Banner } }>> =>
  blockingCall(apiPatch(`${BANNERS}/${id}`, { cust_app_banner }), { success: isYes, cust_app_banner: isRecord<Banner> }, screenTells);

export const deleteBannersAction = (id: number): Promise<ActionResult> =>
  blockingCall(apiDelete(`${BANNERS}/${id}`), { success: isYes }, screenTells);

import { apiDelete, apiGet, apiPatch, apiPost } from '../../core/apiClient';
import { type ActionResult, blockingCall, callFor, isAmount, isAny, isList, isRecord, isYes } from '../../core/serverCalls';
import type { PageAnswer } from '../../core/slices/rows';
import type { Banner, BannerTerms } from './banner';

const BANNERS = '/api/v2/cust_app_banners';
const screenTells = { screenTells: true };

/** Each page tells anew what a banner costs. */
export const getBannersAction = (page: number, isBGCall: boolean) =>
  callFor(isBGCall)(apiGet(BANNERS, { page }), {
    banners: isList<Banner>,
    banner_days: isRecord<BannerTerms['banner_days']>,
    banner_plan: isRecord<BannerTerms['banner_plan']>,
    meta: isAny<PageAnswer | undefined>,
  });

type Content = {
  /** A newly picked picture as data; without one the banner keeps the picture that it has. */
  banner_image?: string;
  description: string;
  video_url: string;
};

type Created = ActionResult<{ data: { cust_app_banner: Banner; payable: number | string } }>;

/** `payable` is still to be paid before anybody sees the banner; 0 has it scheduled at once. */
export const uploadBannerAction = (cust_app_banner: Content & { start_date: Date; end_date: Date }): Promise<Created> =>
  blockingCall(apiPost(BANNERS, { cust_app_banner }), { cust_app_banner: isRecord<Banner>, payable: isAmount }, screenTells);

/** The days of a banner stay as they were bought. */
export const updateBannerAction = (id: number, cust_app_banner: Content): Promise<ActionResult<{ data: { cust_app_banner: Banner } }>> =>
  blockingCall(apiPatch(`${BANNERS}/${id}`, { cust_app_banner }), { cust_app_banner: isRecord<Banner> }, screenTells);

export const deleteBannersAction = (id: number): Promise<ActionResult> =>
  blockingCall(apiDelete(`${BANNERS}/${id}`), { success: isYes }, screenTells);

/*
 * Loads the referral record and the reward history, and sends invitations through the general
 * share function or straight to WhatsApp.
 */
import { share } from '../../core/Lib/shareFile';
import { anyWhatsApp } from '../../core/Lib/whatsApp';
import type { ReferEarnRecord } from '../../core/routes';
import { apiGet } from '../../core/server/apiClient';
import { type ActionResult, backgroundCall, isAny, isList, isRecord } from '../../core/server/serverCalls';
import type { PageResponse } from '../../core/slices/rows';
import { sharing } from '../../platform/sharing';
import { invitationPicture } from './invitationPicture';

export type Reward = { earn_point: number; referral_name: string; created_at: string };

const REFERRALS = '/api/v2/refer_and_earns';

export const getReferEarn = (): Promise<ActionResult<{ data: ReferEarnRecord }>> =>
  backgroundCall(apiGet(REFERRALS), isRecord<ReferEarnRecord>);

/**
 * The rewards of one page. meta is optional, so readers must allow for an answer without a next
 * page.
 */
type History = { refer_and_earns: Reward[]; meta?: PageResponse };

export const getRewardRedeemHistory = (page: number): Promise<ActionResult<{ data: History }>> =>
  backgroundCall(apiGet(`${REFERRALS}/rewards_redeem_history`, { page, t_type: 'reward' }), {
    refer_and_earns: isList<Reward>,
    meta: isAny<PageResponse | undefined>,
  });

/** If the user cancels sharing, no error shows. */
const ignore = () => undefined;

/**
 * Without a record the text is undefined, but the picture is still shared.
 */
export const handleShareApp = (data?: ReferEarnRecord) =>
  share({ text: data?.invitation_message, file: invitationPicture, fileName: 'Invite' }).catch(ignore);

export async function whatsAppShareToken(data?: ReferEarnRecord) {
  const text = data?.invitation_message;
  const app = await anyWhatsApp();
  // No WhatsApp was found, so the general share function takes over. It gets the text alone,
  // without the picture.
  if (!app) return share({ text }).catch(ignore);
  // Sends text and picture to the app found above.
  return sharing.toWhatsApp(app, { text, file: invitationPicture, fileName: 'Invite' }).catch(ignore);
}

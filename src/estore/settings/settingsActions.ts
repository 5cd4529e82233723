/*
 * Reads and writes the store's settings at one address, of which the message at the top is the
 * only one handled here.
 */
import { apiGet, apiSet } from '../../core/server/apiClient';
import { type ActionResult, backgroundCall, blockingCall, isAny, isYes } from '../../core/server/serverCalls';

const SETTINGS = '/api/v2/estore/estore_settings';

type Settings = { estore_top_message: string | null };

/**
 * The message may be `null`, so callers need a fallback before showing it in an input.
 */
export const estoreSettings = (): Promise<ActionResult<{ data: Settings }>> =>
  blockingCall(apiGet(SETTINGS), { estore_top_message: isAny<string | null> });

/** An empty message removes the current one. */
export const estoreSettingUpdate = ({ topMessage }: { topMessage: string }): Promise<ActionResult> =>
  backgroundCall(apiSet('PUT', SETTINGS, { estore_top_message: topMessage }), { success: isYes }, { screenTells: true, between: ',' });

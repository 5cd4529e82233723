/*
 * Loads, saves, deletes and pauses the delivery schedules of a customer through the service's v2
 * addresses. Each call names guards for the fields it needs from the answer, and the result is
 * either a success with those fields under the app's names or the failure passed on. Creating and
 * updating share one body builder and one set of guards, and the pause calls share one helper that
 * also settles the message.
 */
import { apiDelete, apiGet, apiPatch, apiPost, apiPut } from '../core/server/apiClient';
import { type ActionResult, backgroundCall, blockingCall, isAny, isList, isOptional, isRecord, isYes } from '../core/server/serverCalls';
import { dispatch, store } from '../core/store';
import { type Schedule, type ScheduleDraft, type Shift, sentDay } from './schedule';

const V2 = '/api/v2/customers';
/**
 * Schedules are addressed below their customer, so these calls need the customer's id as well as
 * the schedule's.
 */
const schedulesOf = (customerId: number) => `${V2}/${customerId}/customer_delivery_preferences`;

export async function getScheduledProductsAction({
  id,
  forNewCust,
}: {
  id: number;
  forNewCust: boolean;
}): Promise<ActionResult<{ deliveryPreferences: Schedule[] }>> {
  const call = apiGet(schedulesOf(id), { for_new_cust: forNewCust });
  const result = await backgroundCall(call, { delivery_preferences: isList<Schedule> });
  return result.success ? { success: true, deliveryPreferences: result.data.delivery_preferences } : result;
}

/**
 * The fields pulled out here are replaced or left out, and the rest goes out under its own name.
 * `hasEnd` is not sent and not looked at: `end_date` alone decides, so a draft without an end must
 * have none. It then becomes null, because JSON would leave out undefined. With `held`, an
 * unchanged date goes back as the record's own string.
 */
const bodyOf = ({ product, hasEnd, start_date, end_date, ...fields }: ScheduleDraft, held?: Schedule) => ({
  ...fields,
  product_id: product?.id,
  start_date: sentDay(start_date, held?.start_date),
  end_date: end_date ? sentDay(end_date, held?.end_date) : null,
});
/**
 * `repeatOf` and `weekDaysOf` read `recurring_types` as a list, so a record may lack it but must
 * not hold something else there.
 */
const isSchedule = (value: unknown): value is Schedule => isRecord<Schedule>(value) && isOptional(isList)(value.recurring_types);
const saved = { customer_delivery_preference: isSchedule, message: isAny<string | undefined> };

type Saved = Promise<ActionResult<{ scheduleProduct: Schedule }>>;

/** Creates a schedule. For a new dairy, the first one completes a step of the setup guide. */
export async function createScheduleProductDeliveryAction(customerId: number, draft: ScheduleDraft, forNewCust: boolean): Saved {
  const body = { customer_delivery_preference: { ...bodyOf(draft), for_new_cust: forNewCust } };
  const result = await blockingCall(apiPost(schedulesOf(customerId), body), saved);
  // A failed call leaves the setup guide untouched.
  if (!result.success) return result;
  // The progress is read after the call has finished, and nothing is dispatched if the step is
  // already complete.
  if (!store.getState().user.setupStepProgress.addCustomer)
    dispatch({ type: 'UPDATE_SETUP_STEP_GUIDE_PROGRESS', setupStepProgress: { addCustomer: true } });
  return { success: true, message: result.data.message, scheduleProduct: result.data.customer_delivery_preference };
}

/**
 * Passes the stored schedule along with the draft, so that only dates the user has changed are
 * sent as new ones.
 */
export async function updateScheduleProductDeliveryAction(customerId: number, schedule: Schedule, draft: ScheduleDraft): Saved {
  const body = { customer_delivery_preference: bodyOf(draft, schedule) };
  const result = await blockingCall(apiPatch(`${schedulesOf(customerId)}/${schedule.id}`, body), saved);
  if (!result.success) return result;
  return { success: true, message: result.data.message, scheduleProduct: result.data.customer_delivery_preference };
}

/**
 * Only the message of the answer is used, so the caller has to drop the schedule from its own
 * list.
 */
export async function deleteScheduledProductAction({ id, customerId }: { id: number; customerId: number }): Promise<ActionResult> {
  const result = await blockingCall(apiDelete(`${schedulesOf(customerId)}/${id}`), { message: isAny<string | undefined> });
  return result.success ? { success: true, message: result.data.message } : result;
}

export type ScheduledProduct = { milkman_product_id: number; quantity: number };

/** Loads what a customer's schedules deliver on a day and shift, with one row for each product. */
export async function getCustomerScheduledProductsForDateShiftAction({
  customerId,
  date,
  shift,
}: {
  customerId: number;
  date: Date;
  shift: Shift;
}): Promise<ActionResult<{ scheduledProducts: ScheduledProduct[] }>> {
  // The service takes the shift as one letter: 'morning' is sent as 'm' and 'evening' as 'e'.
  const call = apiGet(`${schedulesOf(customerId)}/customer_scheduled_products_for_date_shift`, { date, shift: shift.charAt(0) });
  const result = await blockingCall(call, { scheduled_products: isList<ScheduledProduct> });
  return result.success ? { success: true, scheduledProducts: result.data.scheduled_products } : result;
}

/**
 * Pauses hang on the schedule alone, so unlike the other addresses this one has no customer id.
 */
const pausesOf = (scheduleId: number) => `${V2}/customer_delivery_preferences/${scheduleId}/pause_product_subscriptions`;

/** The sheets and the card show `message` themselves, after a success as well as after a failure. */
async function changePause(call: ReturnType<typeof apiPost>, wait = backgroundCall): Promise<ActionResult> {
  // The `success` field of the answer must pass its guard too, or the call counts as failed.
  const result = await wait(call, { success: isYes, message: isAny<string | undefined> }, { screenTells: true });
  if (result.success) return { success: true, message: result.data.message };
  // The fallback steps in only if the failure has no message at all.
  return { ...result, message: result.message ?? 'Try again later!' };
}

/** Without a resume date, the pause lasts until somebody ends it. */
export type PauseDates = { startDate?: Date; resumeDate?: Date };

/**
 * A pause without an end sends '' as its resume date, since an undefined field would be missing
 * from the JSON.
 */
export const createPauseProductSubscriptionAction = (scheduleId: number, { startDate, resumeDate }: PauseDates) =>
  changePause(apiPost(pausesOf(scheduleId), { pause_product_subscription: { start_date: startDate, resume_date: resumeDate ?? '' } }));

type PauseIds = { id: number; customerDeliveryPreferenceId: number };

/**
 * `id` is the pause and `customerDeliveryPreferenceId` the schedule it belongs to. Swapping them
 * would still compile, as both are numbers.
 */
export const resumePauseProductSubscriptionAction = ({ id, customerDeliveryPreferenceId }: PauseIds, { resumeDate }: PauseDates) =>
  changePause(apiPut(`${pausesOf(customerDeliveryPreferenceId)}/${id}/resume`, { resume_date: resumeDate }));

/**
 * Replaces the default `backgroundCall` with `blockingCall`, unlike creating or resuming a pause.
 */
export const cancelPauseProductSubscriptionAction = ({ id, customerDeliveryPreferenceId }: PauseIds) =>
  changePause(apiDelete(`${pausesOf(customerDeliveryPreferenceId)}/${id}`), blockingCall);

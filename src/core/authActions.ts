import { getSortedDashboardItems, items } from './dashboardTiles';
import { apiDeleteNoErrorHandle, apiGet, apiPost, apiRequest, apiSet, cancelAll } from './server/apiClient';
import { type ActionResult, blockingCall, isRecord, only200 } from './server/serverCalls';
import type { SignInRecord } from './slices/user';
import { dispatch, store } from './store';

const storedLocale = () => store.getState().user.lang.locale;

export async function userAuth({ mobileNo, password }: { mobileNo: string; password: string }): Promise<ActionResult> {
  const body = { mobile_no: mobileNo, password, locale: storedLocale() };
  const result = await blockingCall(only200(apiRequest('/api/v1/auth/sign_in', body)), { data: isRecord<SignInRecord> });
  if (!result.success) return result;
  dispatch({ type: 'LOGGED_IN', data: result.data.data });
  // After the sign-in: the order depends on the new user.
  dispatch({ type: 'ADD_DASHBOARD_ITEMS', data: getSortedDashboardItems(items, store.getState().user.user) });
  return { success: true };
}

/** Signs out on this device in any case. `success` tells whether the service has signed the user out too. */
export async function logout(fromAllDevices = false): Promise<ActionResult> {
  const call = apiDeleteNoErrorHandle('/api/v1/auth/sign_out', { data: { from_all_devices: fromAllDevices } });
  const { success } = await blockingCall(call, {}, { screenTells: true });
  cancelAll();
  dispatch({ type: 'LOGOUT' });
  dispatch({ type: 'RESET_STORE' });
  return { success };
}

export type Registration = {
  name: string;
  mobile_no: string;
  password: string;
  dairy_name?: string;
  about_dairy?: string;
  referral_code?: string;
  latitude?: number | null;
  longitude?: number | null;
  location?: string | null;
  email?: string;
  role?: 'milkman';
  otpStep?: boolean;
  otp?: string;
};

/** Without a code, the service sends one. With it, the service creates the account, and a retry creates no second one. */
export const userRegistration = ({ location, role = 'milkman', ...fields }: Registration): Promise<ActionResult> =>
  blockingCall(only200((fields.otpStep ? apiPost : apiRequest)('/api/v1/auth', { ...fields, role, address: location })));

export const forgotPasswordRequest = ({ mobile_no }: { mobile_no: string }): Promise<ActionResult> =>
  blockingCall(only200(apiGet('/api/v1/forgot_passwords/new', { mobile_no })));

/** The code works only once. `apiPost` sends a retry with the same key, so it is not refused after a lost response. */
export const changeForgotPassword = (fields: { mobile_no: string; otp: string; password: string }): Promise<ActionResult> =>
  blockingCall(only200(apiPost('/api/v1/forgot_passwords', fields)));

/** Saves the language of a signed-in user with the service. If the service refuses, the user sees why, but the language still changes. */
export async function changeLanguage(language: string): Promise<ActionResult> {
  const { success, message } = await blockingCall(
    apiSet('PATCH', '/api/v1/users/update_locale', { locale: language }),
    {},
    { screenTells: true },
  );
  if (success || message) dispatch({ type: 'CHANGE LANGUAGE', language });
  if (message) dispatch({ type: 'ERROR_ON_PAGE', message, typeOf: 'toast' });
  return { success };
}

/** Without a sign-in, the choice is kept on the device only. */
export const changeInAppLanguage = (language: string) => dispatch({ type: 'CHANGE LANGUAGE', language });

/** Switches between the sale and the milk-collection side; the screens follow by themselves. */
export const changeMode = () => dispatch({ type: 'CHANGE_MODE', mode: !store.getState().user.mode.isDeliveryMode });

/** Only a failed request shows an error. What the service answers doesn't matter. */
export async function submitFCToken({ token }: { token: string }): Promise<ActionResult> {
  const { email } = store.getState().user.user;
  const { ok } = await apiRequest('/api/v1/push_notifications/save_token', { token, locale: storedLocale(), email });
  return { success: ok };
}

import { type Answer, apiDeleteNoErrorHandle, apiGet, apiPatch, apiPost } from './apiClient';
import { getSortedDashboardItems, items } from './dashboardTiles';
import { type Refusal, reasonOf } from './refusal';
import { underWaitDialog } from './serverCalls';
import type { SignInRecord } from './slices/user';
import { post, store } from './store';

const storedLocale = () => store.getState().user.lang.locale;

/** These calls succeed with status 200 alone: what comes with another good one is a refusal. */
function isAccepted<Data extends Refusal>(answer: Answer<Data>): answer is Extract<Answer<Data>, { ok: true }> {
  if (answer.ok && answer.status !== 200) post({ type: 'ERROR_ON_PAGE', message: reasonOf(answer.data) });
  return answer.status === 200;
}

export async function userAuth({ mobileNo, password }: { mobileNo: string; password: string }) {
  const body = { mobile_no: mobileNo, password, locale: storedLocale() };
  const answer = await underWaitDialog(apiPost<Refusal & { data: SignInRecord }>('/api/v1/auth/sign_in', body));
  if (!isAccepted(answer)) return { success: false };
  post({ type: 'LOGGED_IN', data: answer.data.data });
  // After the sign-in: the order depends on the new user.
  post({ type: 'ADD_DASHBOARD_ITEMS', data: getSortedDashboardItems(items, store.getState().user.user) });
  return { success: true };
}

/** Signs out here whatever the service says; resolves to whether it agreed. */
export async function logout(fromAllDevices = false) {
  post({ type: 'START_LOADER' });
  const answer = await apiDeleteNoErrorHandle('/api/v1/auth/sign_out', { data: { from_all_devices: fromAllDevices } });
  post({ type: 'STOP_LOADER' });
  post({ type: 'LOGOUT' });
  post({ type: 'RESET_STORE' });
  return answer.ok;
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

/** Without a code the service sends one; with it the account is made. */
export async function userRegistration({ location, role = 'milkman', ...fields }: Registration) {
  return isAccepted(await underWaitDialog(apiPost<Refusal>('/api/v1/auth', { ...fields, role, address: location })));
}

export async function forgotPasswordRequest({ mobile_no }: { mobile_no: string }) {
  const answer = await underWaitDialog(apiGet('/api/v1/forgot_passwords/new', { mobile_no }));
  return { success: answer.status === 200 };
}

export const changeForgotPassword = async (fields: { mobile_no: string; otp: string; password: string }) =>
  isAccepted(await underWaitDialog(apiPost<Refusal>('/api/v1/forgot_passwords', fields)));

/** Tells the service the language that a signed-in user has chosen. */
export async function changeLanguage(language: string) {
  const answer = await underWaitDialog(apiPatch<Refusal>('/api/v1/users/update_locale', { locale: language }));
  if (!answer.ok) return { success: false };
  post({ type: 'CHANGE LANGUAGE', language });
  const { error } = answer.data;
  if (error) post({ type: 'ERROR_ON_PAGE', message: reasonOf(answer.data), typeOf: 'toast' });
  return { success: !error };
}

/** The choice of somebody who is not signed in stays on the device. */
export const changeInAppLanguage = (language: string) => post({ type: 'CHANGE LANGUAGE', language });

/** Changes between the sale and the milk-collection side; the screens follow by themselves. */
export const changeMode = () => post({ type: 'CHANGE_MODE', mode: !store.getState().user.mode.isDeliveryMode });

export async function submitFCToken({ token }: { token: string }) {
  const { email } = store.getState().user.user;
  const answer = await apiPost('/api/v1/push_notifications/save_token', { token, locale: storedLocale(), email });
  return answer.ok;
}

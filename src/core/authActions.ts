import { apiDeleteNoErrorHandle, apiGet, apiPatch, apiPost } from './apiClient';
import { items } from './dashboardTiles';
import { getSortedDashboardItems } from './Lib/dashboardTiles';
import type { SignInRecord } from './slices/user';
import { post, store } from './store';

const storedLocale = () => store.getState().user.lang.locale;

type Refusal = { errors?: string[] };
const showErrors = ({ errors = [] }: Refusal) => post({ type: 'ERROR_ON_PAGE', message: errors.join(', ') });

export async function userAuth({ mobileNo, password }: { mobileNo: string; password: string }) {
  post({ type: 'START_LOADER' });
  const body = { mobile_no: mobileNo, password, locale: storedLocale() };
  const answer = await apiPost<Refusal & { data: SignInRecord }>('/api/v1/auth/sign_in', body);
  if (!answer.ok) return { success: false };
  post({ type: 'STOP_LOADER' });
  if (answer.status !== 200) {
    showErrors(answer.data);
    return { success: false };
  }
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
  post({ type: 'START_LOADER' });
  const answer = await apiPost<Refusal>('/api/v1/auth', { ...fields, role, address: location });
  if (!answer.ok) return false;
  post({ type: 'STOP_LOADER' });
  if (answer.status !== 200) showErrors(answer.data);
  return answer.status === 200;
}

export async function forgotPasswordRequest({ mobile_no }: { mobile_no: string }) {
  post({ type: 'START_LOADER' });
  const answer = await apiGet('/api/v1/forgot_passwords/new', { mobile_no });
  if (answer.ok) post({ type: 'STOP_LOADER' });
  return { success: answer.status === 200 };
}

export async function changeForgotPassword(fields: { mobile_no: string; otp: string; password: string }) {
  post({ type: 'START_LOADER' });
  const answer = await apiPost<Refusal>('/api/v1/forgot_passwords', fields);
  if (!answer.ok) return false;
  post({ type: 'STOP_LOADER' });
  if (answer.status !== 200) showErrors(answer.data);
  return answer.status === 200;
}

/** Tells the service the language that a signed-in user has chosen. */
export async function changeLanguage(language: string) {
  post({ type: 'START_LOADER' });
  const answer = await apiPatch<{ error?: boolean; messages?: string[] }>('/api/v1/users/update_locale', { locale: language });
  if (!answer.ok) return { success: false };
  post({ type: 'CHANGE LANGUAGE', language });
  post({ type: 'STOP_LOADER' });
  const { error, messages = [] } = answer.data;
  if (error) post({ type: 'ERROR_ON_PAGE', message: messages.join(', '), typeOf: 'toast' });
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

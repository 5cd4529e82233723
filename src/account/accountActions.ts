import { apiPatch, apiPost } from '../core/apiClient';
import { blockingCall } from '../core/serverCalls';
import { post } from '../core/store';

type Answer = { error?: boolean; message?: string[]; messages?: string[]; logo?: string };

export async function resendRegistrationOtp({ mobileNo }: { mobileNo: string }) {
  const call = apiPost<Answer>('/api/v1/users/resend_registration_otp', { mobile_no: mobileNo });
  return (await blockingCall(call)) !== undefined;
}

type UserDetail = { name?: string; dairyName?: string; aboutDairy?: string; anotherMobileNumber?: string };

/** An empty `password` keeps the present one. */
export async function updateUserDetail({ password, ...detail }: UserDetail & { password?: string }) {
  const call = apiPost<Answer>('/api/v1/users/update_detail', {
    name: detail.name,
    dairy_name: detail.dairyName,
    about_dairy: detail.aboutDairy,
    password,
    another_mobile_number: detail.anotherMobileNumber,
  });
  if (!(await blockingCall(call))) return false;
  post({ type: 'UPDATE_USER_DETAILS', data: detail });
  return true;
}

/** `logo` is the picture itself as a data address. */
export async function uploadLogo({ logo }: { logo: string }) {
  const data = await blockingCall(apiPost<Answer>('/api/v1/users/upload_logo', { logo }));
  if (!data) return false;
  post({ type: 'UPDATE_USER_DETAILS', data: { logo: data.logo } });
  return true;
}

type NumberChange = { mobileNo: string; password: string; otpStep?: boolean; otp?: string };

/** Without a code the service sends one to the new number; with it the number is changed. */
export async function changeMobileNumberAction({ mobileNo, password, otpStep, otp }: NumberChange) {
  const call = apiPatch<Answer>('/api/v1/users/update_mobile_no', { mobile_no: mobileNo, otp_step: otpStep, otp, password });
  const success = (await blockingCall(call)) !== undefined;
  if (success && otpStep) post({ type: 'UPDATE_USER_DETAILS', data: { mobileNo } });
  return { success };
}

import { apiRequest, apiSet } from '../core/server/apiClient';
import { type ActionResult, blockingCall, isAny, isYes } from '../core/server/serverCalls';
import { dispatch } from '../core/store';

export const resendRegistrationOtp = ({ mobileNo }: { mobileNo: string }): Promise<ActionResult> =>
  blockingCall(apiRequest('/api/v1/users/resend_registration_otp', { mobile_no: mobileNo }));

type UserDetail = { name?: string; dairyName?: string; aboutDairy?: string; anotherMobileNumber?: string };

/** An empty `password` keeps the current one. */
export async function updateUserDetail({ password, ...detail }: UserDetail & { password?: string }): Promise<ActionResult> {
  const call = apiSet('POST', '/api/v1/users/update_detail', {
    name: detail.name,
    dairy_name: detail.dairyName,
    about_dairy: detail.aboutDairy,
    password,
    another_mobile_number: detail.anotherMobileNumber,
  });
  const result = await blockingCall(call);
  if (result.success) dispatch({ type: 'UPDATE_USER_DETAILS', data: detail });
  return result;
}

/** `logo` is the picture as a data URL. */
export async function uploadLogo({ logo }: { logo: string }): Promise<ActionResult> {
  const result = await blockingCall(apiRequest('/api/v1/users/upload_logo', { logo }), { logo: isAny<string> });
  if (result.success) dispatch({ type: 'UPDATE_USER_DETAILS', data: { logo: result.data.logo } });
  return result;
}

type NumberChange = { mobileNo: string; password: string; otpStep?: boolean; otp?: string };

/** Without a code, the service sends one to the new number. With the code, it changes the number. */
export async function changeMobileNumberAction({ mobileNo, password, otpStep, otp }: NumberChange): Promise<ActionResult> {
  const result = await blockingCall(
    apiSet('PATCH', '/api/v1/users/update_mobile_no', { mobile_no: mobileNo, otp_step: otpStep, otp, password }),
  );
  if (result.success && otpStep) dispatch({ type: 'UPDATE_USER_DETAILS', data: { mobileNo } });
  return result;
}

/** Without `otpStep`, the service sends a code to the user's phone. With the code, it deletes their account. */
export const deleteUserAccountAction = ({ otpStep, otp }: { otpStep: boolean; otp?: string }): Promise<ActionResult> =>
  blockingCall(
    apiRequest('/api/v1/users/close_user_account', { otp_step: otpStep, otp }),
    { success: isYes },
    { screenTells: true, between: ',' },
  );

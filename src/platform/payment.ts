import { NativeModules } from 'react-native';

export interface Transaction {
  order_id: string;
  mid: string;
  token: string;
  amount: string;
  callbackUrl: string;
  isStaging: boolean;
}

/** Shows the payment gateway's own screens and ends when the user is through with them, paid or not: only the service knows. */
export async function payOnline({ order_id, mid, token, amount, callbackUrl, isStaging }: Transaction): Promise<void> {
  const gateway = NativeModules.AllInOneSDKManager;
  if (!gateway) throw new Error('Online payment is not part of this build');
  await gateway.startTransaction(order_id, mid, token, amount, callbackUrl, isStaging, true, '');
}

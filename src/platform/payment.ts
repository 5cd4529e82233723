import { NativeModules } from 'react-native';

export interface Transaction {
  order_id: string;
  mid: string;
  token: string;
  amount: string;
  callbackUrl: string;
  isStaging: boolean;
}

/** Opens the payment gateway's screens and resolves when the user leaves them. Only the service knows whether they have paid. */
export async function payOnline({ order_id, mid, token, amount, callbackUrl, isStaging }: Transaction): Promise<void> {
  const gateway = NativeModules.AllInOneSDKManager;
  if (!gateway) throw new Error('Online payment is not part of this build');
  await gateway.startTransaction(order_id, mid, token, amount, callbackUrl, isStaging, true, '');
}

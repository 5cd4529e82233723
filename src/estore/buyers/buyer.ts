/** A buyer of the online store. They use it in the customer app. */
export type EstoreBuyerCustomer = {
  id: number;
  name: string;
  created_at: string;
  mobile_no: string;
  estore_onetime_orders_count: number;
  estore_subs_count: number;
  /** Whether one of their subscription requests is active. */
  subscribed: boolean;
  address_count: number;
};

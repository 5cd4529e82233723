/** Who buys in the online store, by the customers' app. */
export type EstoreBuyerCustomer = {
  id: number;
  name: string;
  created_at: string;
  mobile_no: string;
  estore_onetime_orders_count: number;
  estore_subs_count: number;
  /** One of the requests for a subscription is active. */
  subscribed: boolean;
  address_count: number;
};

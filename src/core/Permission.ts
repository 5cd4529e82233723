import { store } from './store';

const user = () => store.getState().user.user;
const isMilkman = () => user().role === 'milkman';
/** The owner may do everything, a delivery person only what the owner allows. A user saved by an older build has no `permissions`. */
const can = (key: string) => isMilkman() || user().permissions?.[key] === true;

/** The signed-in user's role and rights at the moment of the call. */
export const Permission = {
  getPermissions: () => user().permissions,
  isLoggedIn: () => user().loggedIn,
  isV2User: () => user().v2,
  isCustomiseDashboard: () => user().isCustomiseDashboard,
  isMilkman,
  canUpdateInvoiceSetting: isMilkman,
  canAddDeliveryCharge: () => can('can_add_delivery_charge'),
  canDeliveryProductAtAnotherRate: () => can('can_delivery_product_at_another_rate'),
  canSeeCustomerNumbers: () => can('show_cust_mob_no'),
  canReceivePaymentOtherThanToday: () => can('can_receive_payment_other_than_today'),
};

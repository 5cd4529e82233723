/** The permissions that an owner can give to delivery persons, grouped as in the app. */
export const permissionGroups = {
  delivery: [
    'can_add_delivery',
    'can_edit_delivery',
    'can_delete_delivery',
    'can_add_old_delivery',
    'can_edit_old_delivery',
    'can_delivery_product_at_another_rate',
  ],
  delivery_charge: ['can_add_delivery_charge', 'can_delete_delivery_charge'],
  delivery_report: ['can_see_delivery_report'],
  customer: ['can_add_buyer_customer', 'can_edit_buyer_customer', 'can_delete_buyer_customer', 'show_cust_mob_no'],
  product: ['can_add_product', 'can_edit_product', 'can_delete_product'],
  payment: ['can_receive_cash', 'can_receive_payment_other_than_today', 'can_see_payment_details', 'can_delete_payment_detail'],
  vacation: ['can_add_leave', 'can_delete_leave'],
  order_booking: ['can_add_adv_order', 'can_delete_adv_order'],
  expense: ['can_add_expense', 'can_edit_expense', 'can_delete_expense'],
};

export const permissionKeys = Object.values(permissionGroups).flat();

/** The permissions of a new delivery person, enough for the daily round. The owner can change them later. */
export const defaultPermissions = ['can_add_delivery', 'can_edit_delivery', 'can_receive_cash', 'show_cust_mob_no'];

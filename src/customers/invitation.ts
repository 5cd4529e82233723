import { settings } from '../core/settings';
import { store } from '../core/store';

/** The invitation to the customer app. WhatsApp shows text between asterisks in bold. */
export function invitation(token: string) {
  const { dairyName = '', appUrl } = store.getState().user.user;
  return `Hello,

I send this invitation for you to join our *${dairyName}* and manage your account digitally on our customer app.

*Some Features are*:

★ Check your order deliveries
★ Check your invoices
★ Manage Vacations
★ Place an orders
★ Pay invoice digitally

To Join us install the app

${appUrl || settings.customerAppLink}

and enter the token *${token}*
 After Signup, to connect with us

Thanks
${dairyName}`;
}

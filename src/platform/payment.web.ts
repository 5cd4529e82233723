/*
 * Asks the user for the outcome of a payment and posts it to callbackUrl. After the isDemo check,
 * payOnline notes the order, waits in askUser until the dialog closes, and resolves once the
 * service has answered.
 */
import type { payOnline as android } from './payment';
import { isDemo, phone } from './webPhone';

const screen = `<form method="dialog">
  <p>Amount to pay</p>
  <h2></h2>
  <button value="success">Pay</button>
  <button value="failed">Cancel payment</button>
</form>`;

function askUser(amount: string) {
  const dialog = Object.assign(document.createElement('dialog'), { innerHTML: screen, ariaLabel: 'Online payment' });
  dialog.style.cssText = 'padding: 10px 30px 30px; border: 0; border-radius: 15px; font: 16px sans-serif; text-align: center';
  for (const button of dialog.querySelectorAll('button'))
    button.style.cssText =
      'min-height: 48px; margin: 0 5px; padding: 0 20px; border: 1px solid #D3D3D3; border-radius: 5px; background: white; font: inherit';
  // Appended as a text node, so the amount is not parsed as HTML.
  dialog.querySelector('h2')?.append(`₹ ${amount}`);
  // Escape closes this screen, not the one behind it.
  dialog.addEventListener('keydown', (event) => event.stopPropagation());
  document.body.append(dialog);
  dialog.showModal();
  return new Promise<string>((resolve) => {
    // The form's method "dialog" closes the dialog and makes the pressed button's value its
    // returnValue. Escape sets none, so the result is "failed".
    dialog.onclose = () => {
      dialog.remove();
      resolve(dialog.returnValue || 'failed');
    };
  });
}

/** Simulates the payment gateway, which reports the user's choice to the service, not to the app. */
export const payOnline: typeof android = async ({ order_id, token, amount, callbackUrl }) => {
  if (!isDemo) throw new Error('Online payment is not part of this build');
  phone.note('payment', { order_id, amount });
  const status = await askUser(amount);
  await fetch(callbackUrl, { method: 'POST', body: new URLSearchParams({ order_id, token, status }) });
};

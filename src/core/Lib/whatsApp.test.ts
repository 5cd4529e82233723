/*
 * Checks the chat that `sendWhatsappMsg` passes on: the number with 91 before it, or undefined for
 * a blank or all-zero number, with sharing itself mocked.
 */
import { sharing } from '../../platform/sharing';
import { sendWhatsappMsg } from './whatsApp';

jest.mock('../../platform/sharing', () => ({ sharing: { toWhatsApp: jest.fn(async () => undefined) } }));

test('without a real number the user picks the chat', async () => {
  const chats = { '9000000001': '919000000001', '0000000000': undefined, '': undefined };
  for (const [mobileNo, chat] of Object.entries(chats)) {
    await sendWhatsappMsg({ via: 'whatsapp', message: 'Hello', mobileNo });
    expect(sharing.toWhatsApp).toHaveBeenLastCalledWith('com.whatsapp', { text: 'Hello' }, chat);
  }
});

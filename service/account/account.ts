/*
 * Lets signed-in users change their own account: language, push token, details, logo, mobile
 * number and closure. Handlers take the user from the session, check the input with helpers that
 * throw a `Refusal`, and write afterwards, so a refused request changes no account data.
 * `refusesWith` turns the refusal into an answer, and its argument selects the form of that
 * answer, which differs between routes. Changing the number and closing the account share a
 * pattern: without `otp_step` a code is sent, with it the code is spent and the change is made.
 */
import { checkPassword, freeMobileNo, isLocale, newPassword, removeUser } from '../auth/users.ts';
import { sendCode, spendCode } from '../codes.ts';
import { type Context, isOwner, routes, type User } from '../context.ts';
import type { Database } from '../database.ts';
import { fileUrl, savePicture } from '../files.ts';
import { mobileNo, readBody, text } from '../input.ts';
import { Refusal, refusesWith } from '../refusal.ts';
import { hashPassword } from '../secrets.ts';
import { ownerOnly, sessionUser } from '../session.ts';

/** Deletes a user. If it is the owner, the delivery persons of the dairy are deleted too. */
function closeAccount(db: Database, user: User, at: string) {
  // Stays empty for a delivery person, who therefore removes just their own account.
  const staff = isOwner(user) ? db.all<{ id: number }>('SELECT id FROM delivery_person WHERE dairy_id = ?', user.dairy_id) : [];
  // One transaction for everybody: an owner with delivery persons 2 and 3 means three removals,
  // and a failure in the last one also undoes the first two.
  db.transaction(() => {
    for (const { id } of [user, ...staff]) removeUser(db, id, at);
  });
}

export const account = (context: Context) => {
  const { db } = context;
  return routes()
    .patch('/api/v1/users/update_locale', refusesWith('messages'), async (c) => {
      const { locale } = await readBody(c.req);
      if (!isLocale(locale)) throw new Refusal('This language is not available');
      db.update('user', c.var.user.id, { locale });
      return c.json({ error: false });
    })
    .post('/api/v1/push_notifications/save_token', async (c) => {
      // The token belongs to the signed-in user, never to the e-mail address in the body.
      const token = text((await readBody(c.req)).token, 'Token', { max: 5000 });
      const user = sessionUser(db, c.req.raw.headers);
      // With the token as unique key, a phone on which somebody else signs in moves to that user,
      // and the previous one gets no more messages there.
      if (token && user) db.run('INSERT OR REPLACE INTO push_token (token, user_id) VALUES (?, ?)', token, user.id);
      // Reports whether there is a session, not whether a token was stored: an empty token from a
      // signed-in user also gives true.
      return c.json({ success: Boolean(user) });
    })
    .post('/api/v1/users/update_detail', refusesWith('message'), async (c) => {
      const body = await readBody(c.req);
      const { id, dairy_id } = c.var.user;
      // Everything is validated before the transaction starts. An omitted second number is
      // cleared, while an omitted password becomes undefined and leaves the stored one as it is.
      const user = {
        name: text(body.name, 'Name', { min: 2 }),
        another_mobile_number: body.another_mobile_number ? mobileNo(body.another_mobile_number) : '',
        password: body.password ? hashPassword(newPassword(body.password)) : undefined,
      };
      const dairy = isOwner(c.var.user)
        ? { name: text(body.dairy_name, 'Dairy name', { min: 1, max: 200 }), about: text(body.about_dairy, 'About', { max: 250 }) }
        : {};
      // The new password and the end of the other sessions belong together: if one fails, neither
      // takes effect.
      db.transaction(() => {
        db.update('user', id, user);
        // Sign out all other devices, since somebody else may know the old password.
        if (user.password) db.run('DELETE FROM session WHERE user_id = ? AND client <> ?', id, c.req.header('client') ?? '');
        // For a delivery person this is an empty object, so a `dairy_name` in their request has no
        // effect on the dairy.
        db.update('dairy', dairy_id, dairy);
      });
      return c.json({ error: false });
    })
    .post('/api/v1/users/upload_logo', refusesWith('message'), ownerOnly, async (c) => {
      const logo = savePicture(db, (await readBody(c.req)).logo);
      if (!logo) throw new Refusal('Please choose a picture');
      db.update('dairy', c.var.user.dairy_id, { logo });
      return c.json({ error: false, logo: fileUrl(c, logo) });
    })
    .patch('/api/v1/users/update_mobile_no', refusesWith('messages'), async (c) => {
      const { mobile_no, password, otp_step, otp } = await readBody(c.req);
      // Renamed because the body has a field of the same name, which holds the new number.
      const { id, mobile_no: present } = c.var.user;
      // Comes first in both steps, even before the shortcut for retries, so a session alone isn't
      // enough to change the number or to send a code.
      checkPassword(db, c.var.user, password);
      // A retry after a lost response: the number has already changed.
      if (otp_step && mobile_no === present) return c.json({ error: false });
      // Checked again in the second step, since another user may have taken the number after the
      // code was sent.
      const number = freeMobileNo(db, mobile_no);
      if (otp_step) {
        // Throws if the code doesn't fit the purpose, the number and the user, so the update below
        // isn't reached.
        spendCode(context, 'mobile number', number, otp, id);
        db.update('user', id, { mobile_no: number });
      } else sendCode(context, 'mobile number', number, id);
      return c.json({ error: false });
    })
    .post('/api/v1/users/close_user_account', refusesWith('failedMessages'), async (c) => {
      const { otp_step, otp } = await readBody(c.req);
      // The number comes from the session, not from the body, so the code can't be sent to a
      // different phone.
      const { id, mobile_no } = c.var.user;
      if (otp_step) {
        spendCode(context, 'account closure', mobile_no, otp, id);
        closeAccount(db, c.var.user, context.now().toISOString());
      } else sendCode(context, 'account closure', mobile_no, id);
      return c.json({ success: true });
    })
    .post('/api/v1/contact_us', refusesWith('failedMessages'), async (c) => {
      const body = await readBody(c.req, 'contact_us');
      // Name and number are taken from the form and may differ from the account. `user_id` still
      // ties the message to the sender.
      db.insert('contact_message', {
        user_id: c.var.user.id,
        name: text(body.name, 'Name', { min: 1, max: 50 }),
        mobile_no: mobileNo(body.mobile_no),
        email: text(body.email, 'E-mail', { max: 250 }),
        message: text(body.message, 'Message', { min: 20, max: 1000 }),
        created_at: context.now().toISOString(),
      });
      return c.json({ success: true, messages: ['Thank you. We will get back to you soon.'] });
    })
    .post('/api/v1/users/enable_customise_mob_dashboard', refusesWith('failedMessages'), (c) => {
      db.update('user', c.var.user.id, { customise_dashboard: true });
      return c.json({ success: true });
    });
};

import { checkPassword, freeMobileNo, isLocale, newPassword, removeUser } from '../auth/users.ts';
import { sendCode, spendCode } from '../codes.ts';
import { type Context, isOwner, routes } from '../context.ts';
import { fileAddress, savePicture } from '../files.ts';
import { readBody, text } from '../input.ts';
import { Refusal, refusesWith } from '../refusal.ts';
import { hashPassword } from '../secrets.ts';
import { ownerOnly, sessionUser } from '../session.ts';

export const account = (context: Context) => {
  const { db } = context;
  return routes()
    .patch('/api/v1/users/update_locale', refusesWith('messages'), async (c) => {
      const { locale } = await readBody(c.req);
      if (!isLocale(locale)) throw new Refusal('This language is unknown');
      db.update('user', c.var.user.id, { locale });
      return c.json({ error: false });
    })
    .post('/api/v1/push_notifications/save_token', async (c) => {
      // The token belongs to whoever is signed in, never to the address that the body names.
      const token = text((await readBody(c.req)).token, 'Token', { max: 5000 });
      const user = sessionUser(db, c.req.raw.headers);
      if (token && user) db.run('INSERT OR REPLACE INTO push_token (token, user_id) VALUES (?, ?)', token, user.id);
      return c.json({});
    })
    .post('/api/v1/users/update_detail', refusesWith('message'), async (c) => {
      const body = await readBody(c.req);
      const { id, dairy_id } = c.var.user;
      const user = {
        name: text(body.name, 'Name', { min: 2 }),
        another_mobile_number: text(body.another_mobile_number, 'Other mobile number', { max: 15 }),
        password: body.password ? hashPassword(newPassword(body.password)) : undefined,
      };
      const dairy = { name: text(body.dairy_name, 'Dairy name', { min: 2 }), about: text(body.about_dairy, 'About', { max: 2000 }) };
      db.transaction(() => {
        db.update('user', id, user);
        if (isOwner(c.var.user)) db.update('dairy', dairy_id, dairy);
      });
      return c.json({ error: false });
    })
    .post('/api/v1/users/upload_logo', refusesWith('message'), ownerOnly, async (c) => {
      const logo = savePicture(db, (await readBody(c.req)).logo);
      if (!logo) throw new Refusal('Please choose a picture');
      db.update('dairy', c.var.user.dairy_id, { logo });
      return c.json({ error: false, logo: fileAddress(c, logo) });
    })
    .patch('/api/v1/users/update_mobile_no', refusesWith('messages'), async (c) => {
      const { mobile_no, password, otp_step, otp } = await readBody(c.req);
      checkPassword(db, c.var.user, password);
      const number = freeMobileNo(db, mobile_no);
      if (otp_step) {
        spendCode(context, 'mobile number', number, otp);
        db.update('user', c.var.user.id, { mobile_no: number });
      } else sendCode(context, 'mobile number', number);
      return c.json({ error: false });
    })
    .post('/api/v1/users/close_user_account', refusesWith('failedMessages'), async (c) => {
      const { otp_step, otp } = await readBody(c.req);
      const { id, mobile_no } = c.var.user;
      if (otp_step) {
        spendCode(context, 'end of your account', mobile_no, otp);
        removeUser(db, id, context.now().toISOString());
      } else sendCode(context, 'end of your account', mobile_no);
      return c.json({ success: true });
    })
    .post('/api/v1/users/enable_customise_mob_dashboard', refusesWith('failedMessages'), (c) => {
      db.update('user', c.var.user.id, { customise_dashboard: true });
      return c.json({ success: true });
    });
};

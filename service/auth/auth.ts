/*
 * Covers the way into an account: signing in and out, registering a dairy and replacing a
 * forgotten password. Registration and password reset take two steps: the first sends a code to
 * the mobile number, the second spends it and only then writes to the database. Nothing from the
 * first step of a registration is stored here, so the app sends the whole form again with the
 * code. Codes carry a purpose, "registration" or "password", that must be the same when sending
 * and spending.
 */
import { referredBy, rewardReferral } from '../account/referrals.ts';
import { hasCode, sendCode, spendCode } from '../codes.ts';
import { type Context, routes } from '../context.ts';
import type { Database } from '../database.ts';
import { addDefaultCategory } from '../expenses/expenseCategories.ts';
import { fileUrl } from '../files.ts';
import { amount, type Body, readBody, text } from '../input.ts';
import { Refusal, refusesWith } from '../refusal.ts';
import { hashPassword, isPassword, randomToken } from '../secrets.ts';
import { endSessions, sessionUser, startSession } from '../session.ts';
import { addDeliveryPerson } from '../staff/deliveryPersons.ts';
import { permissionKeys } from '../staff/permissions.ts';
import { freeMobileNo, isLocale, newPassword } from './users.ts';

interface SignInRow {
  id: number;
  role: 'milkman' | 'delivery_boy';
  permissions: string;
  /**
   * Typed as text, unlike the other columns, because the password reset sends its code to this
   * stored number.
   */
  mobile_no: string;
  password: string;
  logo: string;
  [field: string]: unknown;
}

/**
 * Used for signing in and for both steps of the password reset, so a user who is not active can do
 * neither. The alias keeps the dairy's name from colliding with the user's.
 */
const findUser = (db: Database, mobileNo: unknown) =>
  db.get<SignInRow>(
    `SELECT user.*, dairy.name AS dairy_name, about, address, logo, referral_code, invoice_feature, estore,
       (SELECT mobile_no FROM user AS owner WHERE owner.dairy_id = dairy.id AND role = 'milkman') AS owner_mobile_no,
       EXISTS (SELECT 1 FROM product WHERE dairy_id = dairy.id) AS has_product,
       EXISTS (SELECT 1 FROM schedule JOIN customer ON customer.id = customer_id WHERE dairy_id = dairy.id) AS has_schedule,
       EXISTS (SELECT 1 FROM delivery JOIN customer ON customer.id = customer_id WHERE dairy_id = dairy.id) AS has_delivery
     FROM user JOIN dairy ON dairy.id = dairy_id WHERE mobile_no = ? AND active`,
    String(mobileNo),
  );

/**
 * Takes the address of the logo separately, while the stored logo in the row only tells whether
 * there is one.
 */
function toSignInRecord(user: SignInRow, logo: string) {
  // Only looked at for delivery persons. An owner gets true for every key, so a newly added
  // permission needs no change to the owner's row.
  const granted = JSON.parse(user.permissions) as string[];
  // Six fields of equal weight make up the score: with 3 of them filled it is 50.
  const profile = [user.name, user.dairy_name, user.about, user.address, user.logo, user.another_mobile_number];
  return {
    role: user.role,
    name: user.name,
    email: user.email,
    mobile_no: user.mobile_no,
    owner_mobile_no: user.owner_mobile_no,
    another_mobile_number: user.another_mobile_number,
    dairy_name: user.dairy_name,
    about_dairy: user.about,
    address: user.address,
    logo,
    referral_code: user.referral_code,
    cust_app_url: '',
    onboarding_yt_video_id: '',
    show_onboarding_video: false,
    white_label_app: Boolean(user.estore),
    estore_enabled: Boolean(user.estore),
    invoice_feature_enabled: Boolean(user.invoice_feature),
    customise_mob_dashboard: Boolean(user.customise_dashboard),
    profile_complete_score: Math.round((profile.filter(Boolean).length / profile.length) * 100),
    permissions: Object.fromEntries(permissionKeys.map((key) => [key, user.role === 'milkman' || granted.includes(key)])),
    setup_step_progress: {
      add_product: Boolean(user.has_product),
      add_customer: Boolean(user.has_schedule),
      add_delivery: Boolean(user.has_delivery),
    },
  };
}

/**
 * Runs in both steps of the registration, so the number and the referral code are checked again
 * when the code is spent, as they may have changed in the meantime.
 */
function readRegistration(db: Database, body: Body) {
  const values = {
    name: text(body.name, 'Name', { min: 2 }),
    dairy_name: text(body.dairy_name, 'Dairy name', { min: 2 }),
    mobile_no: freeMobileNo(db, body.mobile_no),
    password: newPassword(body.password),
    email: text(body.email, 'E-mail'),
    about: text(body.about_dairy, 'About'),
    address: text(body.address, 'Address'),
    latitude: amount(body.latitude, 'Latitude', { min: -90, decimals: 7 }),
    longitude: amount(body.longitude, 'Longitude', { min: -180, decimals: 7 }),
    referrer: referredBy(db, text(body.referral_code, 'Referral code')),
  };
  // Delivery persons have been handled before this is called, so any role other than milkman is
  // unknown or missing here.
  if (body.role !== 'milkman') throw new Refusal('Only dairy owners register here');
  return values;
}

function createDairy({ db, now }: Context, registration: ReturnType<typeof readRegistration>) {
  // What remains in place goes into the dairy row as it is: about, address, latitude and
  // longitude. A new field in readRegistration ends up there too, and needs a column of that name
  // unless it is taken out here.
  const { name, dairy_name, mobile_no, password, email, referrer, ...place } = registration;
  // Dairy, owner, reward and default category are saved together. If one of them fails, no dairy
  // without an owner is left behind, and nobody earns points for it.
  db.transaction(() => {
    // Keeps only the letters of a random token, at most six, in capitals: "a7Bk-9qXzT2" becomes
    // "ABKQXZ". Capitals are required, because referredBy converts the code to them before it
    // searches.
    const referral_code = randomToken()
      .replace(/[^a-z]/gi, '')
      .slice(0, 6)
      .toUpperCase();
    // Comes first, since the owner and the category need the new id.
    const dairy_id = db.insert('dairy', { name: dairy_name, referral_code, ...place });
    db.insert('user', { dairy_id, role: 'milkman', name, mobile_no, email, password: hashPassword(password) });
    // The points go to the dairy that gave the code, under the name of the new owner, not of the
    // new dairy.
    if (referrer) rewardReferral(db, referrer, name, now().toISOString());
    addDefaultCategory(db, dairy_id, now());
  });
}

export const auth = (context: Context) => {
  const { db } = context;
  return routes()
    .post('/api/v1/auth/sign_in', async (c) => {
      const { mobile_no, password, locale } = await readBody(c.req);
      const user = findUser(db, mobile_no);
      // The same answer for an unknown number and a wrong password. The order matters as well:
      // without a user there is no password to compare.
      if (!user || !isPassword(password, user.password)) return c.json({ errors: ['Wrong mobile number or password'] }, 401);
      // An unknown language is ignored rather than refused, so it cannot keep anybody from signing
      // in.
      if (isLocale(locale)) db.update('user', user.id, { locale });
      return c.json({ data: toSignInRecord(user, fileUrl(c, user.logo)) }, 200, startSession(db, user.id));
    })
    .delete('/api/v1/auth/sign_out', (c) => {
      // The flag is part of "data", which is JSON or "data[from_all_devices]", depending on the app's HTTP client.
      const everywhere = /from_all_devices\W*true/.test(Object.entries(c.req.query()).join());
      // The pattern allows any signs between name and value, so it matches both
      // from_all_devices":true and from_all_devices],true. Then no client is passed on, and the
      // sessions are not limited to the device that called.
      endSessions(db, c.var.user.id, everywhere ? undefined : c.req.header('client'));
      return c.json({});
    })
    .post('/api/v1/auth', async (c) => {
      const body = await readBody(c.req);
      if (body.role === 'delivery_boy') {
        // Anybody may register a dairy, but only owners can add delivery persons.
        const user = sessionUser(db, c.req.raw.headers);
        // This route also serves people without an account, so the session is looked up here, and
        // only for adding a delivery person.
        if (!user) return c.json({ errors: ['Please sign in again'] }, 401);
        addDeliveryPerson(context, user, body);
        return c.json({});
      }
      // Before any code is sent, so a form with errors is refused without a message to the phone.
      const registration = readRegistration(db, body);
      if (body.otpStep) {
        // Must come before createDairy. Its result is not used, so a wrong code can stop the
        // registration only by throwing.
        spendCode(context, 'registration', registration.mobile_no, body.otp);
        createDairy(context, registration);
      } else sendCode(context, 'registration', registration.mobile_no);
      return c.json({});
    })
    .post('/api/v1/users/resend_registration_otp', refusesWith('message'), async (c) => {
      const { mobile_no } = await readBody(c.req);
      // Sends again only where a registration code exists already, so this route cannot start a
      // registration by itself.
      if (!hasCode(context, 'registration', String(mobile_no))) throw new Refusal('Please register first');
      sendCode(context, 'registration', String(mobile_no));
      return c.json({ error: false });
    })
    .get('/api/v1/forgot_passwords/new', (c) => {
      const user = findUser(db, c.req.query('mobile_no'));
      if (!user) throw new Refusal('There is no account with this number');
      // Uses the number from the database, not the one in the request.
      sendCode(context, 'password', user.mobile_no);
      return c.json({});
    })
    .post('/api/v1/forgot_passwords', async (c) => {
      const { mobile_no, otp, password } = await readBody(c.req);
      // Comes before the code is spent, so a password that is refused does not use up the code,
      // and the user can try again with it.
      const hash = hashPassword(newPassword(password));
      spendCode(context, 'password', String(mobile_no), otp);
      // Searched again, as the two steps are separate requests and the user may have been
      // deactivated since the code was sent.
      const user = findUser(db, mobile_no);
      if (!user) throw new Refusal('There is no account with this number');
      db.update('user', user.id, { password: hash });
      // Passes no client, as signing out everywhere does, so sessions opened with the old password
      // end and the user signs in again.
      endSessions(db, user.id);
      return c.json({});
    });
};

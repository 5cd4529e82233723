/*
 * Signs a user in with mobile number and password. One query collects the user, the dairy and the
 * setup progress, the password is compared with the stored one, and the row is reshaped into the
 * record that the app expects. The session starts only after the password has matched, and it
 * travels in the headers of the answer.
 */
import { type Context, routes } from './context.ts';
import type { Database } from './database.ts';
import { fileAddress } from './files.ts';
import { readBody } from './input.ts';
import { isPassword } from './passwords.ts';
import { permissionKeys } from './permissions.ts';
import { startSession } from './session.ts';

interface SignInRow {
  id: number;
  role: 'milkman' | 'delivery_boy';
  permissions: string;
  password: string;
  logo: string;
  /**
   * The joined row has many more columns than are listed here. They are unknown to the compiler,
   * so the code converts them or passes them on as they are.
   */
  [field: string]: unknown;
}

/**
 * Finds active users only, so a deactivated one gets the same answer as a wrong number. The
 * dairy's name needs its alias, or it would collide with the user's own name. For an owner,
 * owner_mobile_no is the user's own number. The EXISTS columns are 0 or 1 and become booleans
 * later.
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

function toSignInRecord(user: SignInRow, logo: string) {
  // A list of granted keys, stored as JSON. It matters for delivery persons only: for a milkman
  // every permission comes out true, whatever the list says.
  const granted = JSON.parse(user.permissions) as string[];
  // The fields that count for the profile score, all with equal weight: 4 of 6 filled give 67
  // percent. The stored logo is used here, not the address in the parameter.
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
    white_label_app: false,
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

export const auth = ({ db }: Context) =>
  routes().post('/api/v1/auth/sign_in', async (c) => {
    const { mobile_no, password, locale } = await readBody(c.req);
    const user = findUser(db, mobile_no);
    // An unknown number and a wrong password get the same answer, so it does not tell which of the
    // two was wrong.
    if (!user || !isPassword(password, user.password)) return c.json({ errors: ['Wrong mobile number or password'] }, 401);
    if (locale) db.update('user', user.id, { locale: String(locale) });
    // The third argument sets the response headers, which is how the result of startSession
    // reaches the app.
    return c.json({ data: toSignInRecord(user, fileAddress(c, user.logo)) }, 200, startSession(db, user.id));
  });

/**
 * Keeps the user's profile, language, mode and setup progress. A sign-in converts the service's
 * record with `signedIn` and `progressOf`, which fill in defaults for what may be missing. Later
 * actions merge partial changes into that result, and a sign-out returns everything but the
 * language to the start values.
 */
type SetupStepProgress = { addProduct: boolean; addCustomer: boolean; addDelivery: boolean };

/** The signed-in user. The optional fields are missing while nobody is signed in. */
export type User = {
  loggedIn: boolean;
  whiteLabelApp: boolean;
  estoreEnabled: boolean;
  showOnboardingVideo: boolean;
  /** The account has the newer report, invoice and payment screens. */
  v2: boolean;
  isCustomiseDashboard: boolean;
  profileCompleteScore: number;
  permissions: Record<string, boolean>;
  role?: 'milkman' | 'delivery_boy';
  email?: string;
  name?: string;
  dairyName?: string;
  location?: string;
  latitude?: number;
  longitude?: number;
  mobileNo?: string;
  ownerMobileNo?: string;
  anotherMobileNumber?: string;
  logo?: string;
  aboutDairy?: string;
  onboardingYTVideoId?: string;
  referralCode?: string;
  appUrl?: string;
};

/** The user's record in the response to a sign-in. */
export type SignInRecord = {
  white_label_app?: boolean;
  estore_enabled: boolean;
  email: string;
  role: 'milkman' | 'delivery_boy';
  name: string;
  dairy_name: string;
  address: string;
  mobile_no: string;
  owner_mobile_no: string;
  another_mobile_number: string;
  logo: string;
  permissions?: Record<string, boolean> | null;
  about_dairy: string;
  profile_complete_score: number;
  show_onboarding_video: boolean;
  onboarding_yt_video_id: string;
  referral_code: string;
  invoice_feature_enabled?: boolean | null;
  cust_app_url: string;
  customise_mob_dashboard: boolean;
  setup_step_progress?: { add_product?: boolean; add_customer?: boolean; add_delivery?: boolean } | null;
};

type UserAction =
  | { type: 'LOGGED_IN'; data: SignInRecord }
  | { type: 'LOGOUT' }
  | { type: 'CHANGE LANGUAGE'; language: string }
  | { type: 'CHANGE_MODE'; mode: boolean }
  | { type: 'UPDATE_LOCATION'; data: Pick<User, 'latitude' | 'longitude' | 'location'> }
  | { type: 'UPDATE_USER_DETAILS'; data: Partial<User> }
  | { type: 'UPDATE_SETUP_STEP_GUIDE_PROGRESS'; setupStepProgress: Partial<SetupStepProgress> };

/**
 * `permissions` is an empty object rather than missing, so looking up a permission gives undefined
 * instead of throwing.
 */
const signedOut: User = {
  loggedIn: false,
  whiteLabelApp: false,
  estoreEnabled: false,
  showOnboardingVideo: false,
  v2: false,
  isCustomiseDashboard: false,
  profileCompleteScore: 0,
  permissions: {},
};
const nothingSetUp: SetupStepProgress = { addProduct: false, addCustomer: false, addDelivery: false };

const initial = {
  user: signedOut,
  lang: { locale: 'en' },
  /** True on the sale and delivery side, false on the milk-collection side. */
  mode: { isDeliveryMode: true },
  setupStepProgress: nothingSetUp,
};

export function user(state = initial, action: UserAction): typeof initial {
  switch (action.type) {
    case 'LOGGED_IN':
      // The profile is built anew, not merged, so nothing of an earlier user remains. The record
      // has no coordinates, so `latitude` and `longitude` are missing until a later action sets
      // them. Language and mode stay as they are.
      return { ...state, user: signedIn(action.data), setupStepProgress: progressOf(action.data) };
    case 'LOGOUT':
      // Starting from `initial` instead of `state` also resets the mode and the setup progress.
      // `RESET_STORE` keeps this slice, so the profile is cleared here and not by the reset.
      return { ...initial, lang: state.lang };
    case 'CHANGE LANGUAGE':
      return { ...state, lang: { locale: action.language } };
    case 'CHANGE_MODE':
      return { ...state, mode: { isDeliveryMode: action.mode } };
    case 'UPDATE_LOCATION':
    case 'UPDATE_USER_DETAILS':
      // The merge is one level deep: { name: 'Asha' } leaves the other fields alone, but a
      // `permissions` object replaces the old one completely.
      return { ...state, user: { ...state.user, ...action.data } };
    case 'UPDATE_SETUP_STEP_GUIDE_PROGRESS':
      // Sending { addProduct: true } marks that step and leaves the other two as they were.
      return { ...state, setupStepProgress: { ...state.setupStepProgress, ...action.setupStepProgress } };
    default:
      return state;
  }
}

/**
 * This constant and `progressOf` stand below the reducer that uses them. That works because they
 * are read only when a `LOGGED_IN` action arrives, after the module has loaded. The `??` defaults
 * turn both a missing field and null into a definite value, as the `User` type requires.
 */
const signedIn = (data: SignInRecord): User => ({
  loggedIn: true,
  whiteLabelApp: data.white_label_app ?? false,
  estoreEnabled: data.estore_enabled,
  email: data.email,
  role: data.role,
  name: data.name,
  dairyName: data.dairy_name,
  location: data.address,
  mobileNo: data.mobile_no,
  ownerMobileNo: data.owner_mobile_no,
  anotherMobileNumber: data.another_mobile_number,
  logo: data.logo,
  permissions: data.permissions ?? {},
  aboutDairy: data.about_dairy,
  profileCompleteScore: data.profile_complete_score,
  showOnboardingVideo: data.show_onboarding_video,
  onboardingYTVideoId: data.onboarding_yt_video_id,
  referralCode: data.referral_code,
  v2: data.invoice_feature_enabled ?? false,
  appUrl: data.cust_app_url,
  isCustomiseDashboard: data.customise_mob_dashboard,
});

/**
 * If the service sends no progress, or null, no step counts as done. With { add_product: true },
 * only `addProduct` is true.
 */
const progressOf = ({ setup_step_progress: done }: SignInRecord): SetupStepProgress => ({
  addProduct: done?.add_product ?? false,
  addCustomer: done?.add_customer ?? false,
  addDelivery: done?.add_delivery ?? false,
});

/** Settings of a build. Expo replaces each `process.env.EXPO_PUBLIC_…` while bundling, so the names have to be written out. */
export const settings = {
  /** Empty if the service is at the same address as the page. */
  apiUrl: process.env.EXPO_PUBLIC_API_URL ?? '',
  appKey: process.env.EXPO_PUBLIC_APP_KEY ?? '',
  /** Base address of the geocoding requests. By default, our own service answers them. */
  geocodingUrl: process.env.EXPO_PUBLIC_GEO_LOCATION_URL ?? process.env.EXPO_PUBLIC_API_URL ?? '',
  geocodingKey: process.env.EXPO_PUBLIC_GEO_LOCATION_API_KEY ?? '',
  /** The map's tiles in the browser. Offline, the map shows a plain grid. */
  mapTiles: process.env.EXPO_PUBLIC_MAP_TILES ?? 'https://tile.openstreetmap.org/{z}/{x}/{y}.png',
  supportPhone: process.env.EXPO_PUBLIC_SUPPORT_PHONE ?? '9000000000',
  storePage: process.env.EXPO_PUBLIC_STORE_PAGE ?? 'market://details?id=',
  /** The download link that the owner sends to a new delivery person. */
  appLink: process.env.EXPO_PUBLIC_APP_LINK ?? 'https://quelmora.example/app',
  /** "true" for an app under a dairy's own name, which is in no app store; else "false". */
  isCloneApp: process.env.EXPO_PUBLIC_IS_CLONE_APP ?? 'false',
  customerAppPackage: process.env.EXPO_PUBLIC_CUSTOMER_APP_PACKAGE ?? 'app.quelmora.customer',
  customerAppLink: process.env.EXPO_PUBLIC_CUSTOMER_APP_LINK ?? 'https://quelmora.example/customer-app',
  website: process.env.EXPO_PUBLIC_WEBSITE ?? 'https://quelmora.example',
  helpVideosPage: process.env.EXPO_PUBLIC_HELP_VIDEOS_PAGE ?? 'https://quelmora.example/help',
  inviteCustomerVideo: process.env.EXPO_PUBLIC_INVITE_CUSTOMER_VIDEO ?? 'https://quelmora.example/help/invite-customer',
  bookingVideo: process.env.EXPO_PUBLIC_BOOKING_VIDEO ?? 'https://quelmora.example/help/bookings',
  videoPage: process.env.EXPO_PUBLIC_VIDEO_PAGE ?? 'https://www.youtube.com/watch',
  videoPictures: process.env.EXPO_PUBLIC_VIDEO_PICTURES ?? 'https://img.youtube.com',
  /** Ids of the help videos on `videoPage`. */
  helpVideoIds: {
    bottleMgmt: process.env.EXPO_PUBLIC_VIDEO_BOTTLE_MGMT ?? '',
    onlinePayment: process.env.EXPO_PUBLIC_VIDEO_ONLINE_PAYMENT ?? '',
  },
  contactPage: process.env.EXPO_PUBLIC_CONTACT_PAGE ?? 'https://quelmora.example/#contact',
  policyUrl: process.env.EXPO_PUBLIC_POLICY_URL ?? process.env.EXPO_PUBLIC_API_URL ?? '',
};

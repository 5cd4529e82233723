/*
 * Lists the sale side's menu as titled sections of entries, built once when the module loads.
 * `opens` makes an entry that names a route and `runs` one that names a function, and a last
 * argument replaces the flags of `everybody`. `inStores` is worked out at load too, so `settings`
 * must hold its final value before the first import. Only the exact string 'true' in `isCloneApp`
 * turns its three flags off. Entries carry text keys and not translated text, so a change of
 * language needs no new list. Two entries may share a title if their flags differ:
 * `label.paymenthistory` leads to `v2Payments` with `newer` and to `paymentHistory` with `older`.
 */
import { everybody, newer, older, owner } from '../core/dashboardTiles';
import { settings } from '../core/settings';
import { type DrawerItem, opens, runs } from './drawerItem';

/**
 * Here `title` is the text itself, while the `title` of each entry in `data` is a text key. Flags
 * belong to entries and not to sections: 'Staff' holds a single entry, for `owner`, so filtering
 * the entries can leave a section with a title and an empty `data`. For example, the invoice line
 * becomes { title: 'label.invoice', findAction: true, action: 'v2Invoices', iconClass:
 * 'FontAwesome5', iconName: 'file-invoice-dollar' } plus the flags of `newer`. A new entry needs a
 * known route for `opens` or a known function name for `runs`, or it fails the type check.
 */
type SidebarMenuSection = { title: string; data: DrawerItem[] };

/** An app under a dairy's own name is in no app store. */
const inStores = settings.isCloneApp === 'true' ? { v1: false, v2: false, db: false } : everybody;

/** The menu of the sale side. Section titles are not translated. */
export const SIDEBAR_MENU_ITEMS: SidebarMenuSection[] = [
  {
    title: 'Home',
    data: [
      opens('label.dashboard', 'v2KxDashboard', 'SimpleLineIcons', 'speedometer'),
      opens('label.estore', 'eStoreDashboard', 'MaterialCommunityIcons', 'store', owner),
      runs('collection.drawerMenu.buyProductDashboardNote', 'handleSwitch', 'MaterialCommunityIcons', 'archive-outline', owner),
    ],
  },
  {
    title: 'My Products',
    data: [
      opens('label.addProduct', 'productForm', 'SimpleLineIcons', 'plus'),
      opens('label.myProducts', 'myProducts', 'SimpleLineIcons', 'briefcase'),
      opens('label.productCategory', 'productCategory', 'SimpleLineIcons', 'briefcase'),
    ],
  },
  {
    title: 'Customer Management',
    data: [
      opens('customer.addCustomer', 'v2CustomerProfileForm', 'SimpleLineIcons', 'user-follow'),
      opens('label.customers', 'customers', 'SimpleLineIcons', 'people'),
      opens('label.customerHoliday', 'customerHoliday', 'FontAwesome', 'calendar-times-o'),
      opens('label.sendMessage', 'sendMessage', 'MaterialCommunityIcons', 'email-send-outline', owner),
    ],
  },
  {
    title: 'Delivery',
    data: [
      opens('label.deliverySale', 'deliverySelection', 'Ionicons', 'bicycle'),
      opens('label.salesForecasting', 'salesRequirements', 'MaterialCommunityIcons', 'file-chart-outline'),
      opens('label.orderBooking', 'orderBooking', 'FontAwesome', 'calendar'),
    ],
  },
  {
    title: 'Groups',
    data: [opens('label.groups', 'salesGroupList', 'MaterialCommunityIcons', 'account-group-outline')],
  },
  {
    title: 'Reports/Invoices',
    data: [
      opens('label.invoice', 'v2Invoices', 'FontAwesome5', 'file-invoice-dollar', newer),
      opens('label.orderhistory', 'orderHistory', 'FontAwesome5', 'list-alt'),
      opens('label.paymenthistory', 'v2Payments', 'MaterialIcons', 'payments', newer),
      opens('label.paymenthistory', 'paymentHistory', 'MaterialIcons', 'payments', older),
    ],
  },
  {
    title: 'Bottle Management',
    data: [
      opens('label.summaryReport', 'bottleManagement', 'FontAwesome', 'file-text-o'),
      opens('label.detailReport', 'bottleList', 'FontAwesome5', 'list-alt'),
      opens('btn.receiveBottle', 'receiveBottles', 'MaterialCommunityIcons', 'bottle-soda-classic-outline'),
    ],
  },
  {
    title: 'Staff',
    data: [opens('label.deliveryBoy', 'deliveryBoy', 'Ionicons', 'man-outline', owner)],
  },
  {
    title: 'Earning',
    data: [
      opens('label.expenseManager', 'expDashboard', 'FontAwesome', 'rupee'),
      opens('v2.expenseManager.label.addExpenses', 'addEditExpense', 'Ionicons', 'add-circle-outline'),
      opens('label.expenseCategory', 'expCateDashboard', 'MaterialIcons', 'category', owner),
      opens('label.expenseReport', 'expenseList', 'FontAwesome', 'rupee'),
    ],
  },
  {
    title: 'Customer Mobile App',
    data: [
      runs('btn.download', 'customerAppDownload', 'FontAwesome', 'download', inStores),
      opens('label.banners', 'v2CustAppBanner', 'FontAwesome', 'photo', owner),
      opens('label.cusHelpDesk', 'cusAppHelpDesk', 'FontAwesome', 'support', owner),
    ],
  },
  {
    title: 'Support',
    data: [
      runs('label.callUs', 'callUs', 'SimpleLineIcons', 'phone'),
      opens('label.contactus', 'support', 'MaterialCommunityIcons', 'email-outline'),
      runs('fab.helpVideo', 'helpVideo', 'SimpleLineIcons', 'social-youtube'),
    ],
  },
  {
    title: 'Settings',
    data: [
      opens('header.Settings', 'settings', 'SimpleLineIcons', 'settings'),
      opens('label.smsSettings', 'smsSettings', 'MaterialCommunityIcons', 'message-cog', owner),
      runs('label.changelanguage', 'changeLang', 'Entypo', 'language'),
      opens('label.customizeDashboardItems', 'customizeDashboard', 'SimpleLineIcons', 'speedometer'),
    ],
  },
  {
    title: 'Other',
    data: [
      opens('label.downloads', 'downloads', 'FontAwesome', 'download'),
      opens('label.computerLogin', 'computerLogin', 'MaterialCommunityIcons', 'desktop-mac', owner),
      opens('header.referEarn', 'referEarn', 'MaterialIcons', 'share', owner),
      opens('header.notifications', 'notifications', 'Ionicons', 'alarm-outline'),
      opens('label.legalPolicies', 'policy', 'MaterialCommunityIcons', 'clipboard-text'),
      runs('header.rateUs', 'rateUs', 'Ionicons', 'star-half-outline', inStores),
      runs('btn.logoutFromCurrentDevice', 'logoutFromCurrentDevice', 'FontAwesome', 'power-off'),
      runs('btn.logoutFromAllDevices', 'logoutFromAllDevices', 'FontAwesome', 'power-off'),
    ],
  },
];

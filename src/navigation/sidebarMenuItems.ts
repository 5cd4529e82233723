import type { IconFamily } from '../components/Icon';
import { everybody, newer, older, owner } from '../core/dashboardTiles';
import type { TextKey } from '../core/i18n';
import type { FunctionAction } from '../core/menuActions';
import type { RouteName } from '../core/routes';
import { settings } from '../core/settings';
import type { DrawerItem } from './RenderDrawerItem';

type SeenBy = typeof everybody;
type SidebarMenuItem = DrawerItem & SeenBy;
type SidebarMenuSection = { title: string; data: SidebarMenuItem[] };

/** An app under a dairy's own name stands in no store. */
const inStores = settings.isCloneApp === 'true' ? { v1: false, v2: false, db: false } : everybody;

/** An entry that opens a screen. */
const opens = (title: TextKey, action: RouteName, iconClass: IconFamily, iconName: string, seenBy: SeenBy): SidebarMenuItem => {
  return { title, findAction: true, action, iconClass, iconName, ...seenBy };
};
/** An entry that does something on the spot. */
const runs = (title: TextKey, action: FunctionAction, iconClass: IconFamily, iconName: string, seenBy: SeenBy): SidebarMenuItem => {
  return { title, findAction: false, action, iconClass, iconName, ...seenBy };
};

/** The menu of the sale side. Section titles stay English. */
export const SIDEBAR_MENU_ITEMS: SidebarMenuSection[] = [
  {
    title: 'Home',
    data: [
      opens('label.dashboard', 'v2KxDashboard', 'SimpleLineIcons', 'speedometer', everybody),
      opens('label.estore', 'eStoreDashboard', 'MaterialCommunityIcons', 'store', owner),
      runs('collection.drawerMenu.buyProductDashboardNote', 'handleSwitch', 'MaterialCommunityIcons', 'archive-outline', owner),
    ],
  },
  {
    title: 'My Products',
    data: [
      opens('label.addProduct', 'productForm', 'SimpleLineIcons', 'plus', everybody),
      opens('label.myProducts', 'myProducts', 'SimpleLineIcons', 'briefcase', everybody),
      opens('label.productCategory', 'productCategory', 'SimpleLineIcons', 'briefcase', everybody),
    ],
  },
  {
    title: 'Customer Management',
    data: [
      opens('customer.addCustomer', 'v2CustomerProfileForm', 'SimpleLineIcons', 'user-follow', everybody),
      opens('label.customers', 'customers', 'SimpleLineIcons', 'people', everybody),
      opens('label.customerHoliday', 'customerHoliday', 'FontAwesome', 'calendar-times-o', everybody),
      opens('label.sendMessage', 'sendMessage', 'MaterialCommunityIcons', 'email-send-outline', owner),
    ],
  },
  {
    title: 'Delivery',
    data: [
      opens('label.deliverySale', 'deliverySelection', 'Ionicons', 'bicycle', everybody),
      opens('label.salesForecasting', 'salesRequirements', 'MaterialCommunityIcons', 'file-chart-outline', everybody),
      opens('label.orderBooking', 'orderBooking', 'FontAwesome', 'calendar', everybody),
    ],
  },
  {
    title: 'Groups',
    data: [opens('label.groups', 'salesGroupList', 'MaterialCommunityIcons', 'account-group-outline', everybody)],
  },
  {
    title: 'Reports/Invoices',
    data: [
      opens('label.invoice', 'v2Invoices', 'FontAwesome5', 'file-invoice-dollar', newer),
      opens('label.orderhistory', 'orderHistory', 'FontAwesome5', 'list-alt', everybody),
      opens('label.paymenthistory', 'v2Payments', 'MaterialIcons', 'payments', newer),
      opens('label.paymenthistory', 'paymentHistory', 'MaterialIcons', 'payments', older),
    ],
  },
  {
    title: 'Bottle Management',
    data: [
      opens('label.summaryReport', 'bottleManagement', 'FontAwesome', 'file-text-o', everybody),
      opens('label.detailReport', 'bottleList', 'FontAwesome5', 'list-alt', everybody),
      opens('btn.receiveBottle', 'receiveBottles', 'MaterialCommunityIcons', 'bottle-soda-classic-outline', everybody),
    ],
  },
  {
    title: 'Staff',
    data: [opens('label.deliveryBoy', 'deliveryBoy', 'Ionicons', 'man-outline', owner)],
  },
  {
    title: 'Earning',
    data: [
      opens('label.expenseManager', 'expDashboard', 'FontAwesome', 'rupee', everybody),
      opens('v2.expenseManager.label.addExpenses', 'addEditExpense', 'Ionicons', 'add-circle-outline', everybody),
      opens('label.expenseCategory', 'expCateDashboard', 'MaterialIcons', 'category', owner),
      opens('label.expenseReport', 'expenseList', 'FontAwesome', 'rupee', everybody),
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
      runs('label.callUs', 'callUs', 'SimpleLineIcons', 'phone', everybody),
      opens('label.contactus', 'support', 'MaterialCommunityIcons', 'email-outline', everybody),
      runs('fab.helpVideo', 'helpVideo', 'SimpleLineIcons', 'social-youtube', everybody),
    ],
  },
  {
    title: 'Settings',
    data: [
      opens('header.Settings', 'settings', 'SimpleLineIcons', 'settings', everybody),
      opens('label.smsSettings', 'smsSettings', 'MaterialCommunityIcons', 'message-cog', owner),
      runs('label.changelanguage', 'changeLang', 'Entypo', 'language', everybody),
      opens('label.customizeDashboardItems', 'customizeDashboard', 'SimpleLineIcons', 'speedometer', everybody),
    ],
  },
  {
    title: 'Other',
    data: [
      opens('label.downloads', 'downloads', 'FontAwesome', 'download', everybody),
      opens('label.computerLogin', 'computerLogin', 'MaterialCommunityIcons', 'desktop-mac', owner),
      opens('header.referEarn', 'referEarn', 'MaterialIcons', 'share', owner),
      opens('header.notifications', 'notifications', 'Ionicons', 'alarm-outline', everybody),
      opens('label.legalPolicies', 'policy', 'MaterialCommunityIcons', 'clipboard-text', everybody),
      runs('header.rateUs', 'rateUs', 'Ionicons', 'star-half-outline', inStores),
      runs('btn.logoutFromCurrentDevice', 'logoutFromCurrentDevice', 'FontAwesome', 'power-off', everybody),
      runs('btn.logoutFromAllDevices', 'logoutFromAllDevices', 'FontAwesome', 'power-off', everybody),
    ],
  },
];

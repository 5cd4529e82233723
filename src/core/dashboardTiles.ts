/*
 * Holds the tiles of the sale side's dashboard and works out their order and who sees them. Each
 * row of `items` goes through `tile`, which flattens positions, look, action and visibility flags
 * into one record. Sorting picks one of the two positions by the account's setting, and filtering
 * reads the flags while keeping the order it is given, so a sorted list stays sorted. Both return
 * new arrays, because `items` is shared by the whole app.
 */
import type { TextKey } from './i18n';
import type { RouteName } from './routes';
import type { DashboardTile } from './slices/dashboardItems';
import type { User } from './slices/user';

/** The users who see a tile or menu entry: accounts of the older (`v1`) or newer generation (`v2`), and their delivery persons (`db`). */
export const everybody = { v1: true, v2: true, db: true };
/**
 * With `db` false, the filter drops the entry for every role except `milkman`, whatever the
 * generation.
 */
export const owner = { v1: true, v2: true, db: false };
/**
 * Pairs with `older` where each generation has its own screen: `v2Payments` and `paymentHistory`
 * share a title, and an account sees just one of them. `v2Invoices` has no older twin, so older
 * accounts get no invoice tile.
 */
export const newer = { v1: false, v2: true, db: true };
export const older = { v1: true, v2: false, db: true };

function tile(
  [seqForCustomizationOff, seqForCustomizationOn]: [number, number],
  title: TextKey,
  action: RouteName | 'handleSwitch',
  [iconClass, iconName]: [string, string],
  imgName: string,
  seenBy: typeof everybody,
  showDashboard = false,
): DashboardTile {
  const look = { seqForCustomizationOff, seqForCustomizationOn, title, subTitle: title, iconClass, iconName, imgName, showDashboard };
  // `handleSwitch` is not a route name, so `findAction` tells the two kinds of action apart. The
  // `as const` keeps true and false as literal types, which lets the compiler tie each value to
  // its kind of `action`.
  const opens = action === 'handleSwitch' ? { findAction: false as const, action } : { findAction: true as const, action };
  return { ...look, ...opens, ...seenBy };
}

/** Every tile of the sale side's dashboard. The two numbers are its positions on the standard and on a customised dashboard. */
export const items: DashboardTile[] = [
  tile([1, 3], 'label.deliverySale', 'deliverySelection', ['MaterialCommunityIcons', 'truck-delivery'], 'SaleDeliveryImg', everybody, true),
  tile([2, 4], 'label.estore', 'eStoreDashboard', ['MaterialCommunityIcons', 'truck-delivery'], 'eStoreIcon', owner),
  tile([3, 5], 'label.buyProduct', 'handleSwitch', ['MaterialCommunityIcons', 'cup-water'], 'BuyProductDashboardImg', owner, true),
  tile([4, 2], 'label.customers', 'customers', ['FontAwesome5', 'users'], 'CustomersImg', everybody, true),
  tile([5, 1], 'label.myProducts', 'myProducts', ['FontAwesome5', 'layer-group'], 'MyProductImg', everybody, true),
  tile([6, 6], 'label.orderhistory', 'orderHistory', ['FontAwesome', 'file-text-o'], 'SaleReportImg', everybody),
  tile([7, 7], 'label.invoice', 'v2Invoices', ['FontAwesome5', 'file-invoice-dollar'], 'InvoiceImg', newer, true),
  tile([8, 8], 'label.expenseManager', 'expDashboard', ['FontAwesome', 'rupee'], 'ExpenseManagerImg', everybody),
  tile([9, 9], 'label.paymenthistory', 'v2Payments', ['FontAwesome', 'money'], 'PaymentReportImg', newer),
  tile([10, 10], 'label.paymenthistory', 'paymentHistory', ['FontAwesome', 'money'], 'PaymentReportImg', older),
  tile(
    [11, 11],
    'label.salesForecasting',
    'salesRequirements',
    ['MaterialCommunityIcons', 'file-chart-outline'],
    'SalesRequImg',
    everybody,
  ),
  tile([12, 12], 'label.deliveryBoy', 'deliveryBoy', ['MaterialCommunityIcons', 'bike-fast'], 'DeliveryPersonImg', owner),
  tile([13, 13], 'label.orderBooking', 'orderBooking', ['FontAwesome', 'calendar'], 'ProductBookingImg', everybody),
  tile([14, 14], 'label.customerHoliday', 'customerHoliday', ['FontAwesome', 'calendar-times-o'], 'LeaveMangImg', everybody),
  tile(
    [15, 15],
    'label.bottleManagement',
    'bottleManagement',
    ['MaterialCommunityIcons', 'bottle-soda-classic-outline'],
    'BottleImg',
    everybody,
  ),
  tile([16, 16], 'label.cusHelpDesk', 'cusAppHelpDesk', ['FontAwesome', 'support'], 'CustomerHelpDeskImg', owner),
  tile([17, 17], 'label.banners', 'v2CustAppBanner', ['FontAwesome', 'photo'], 'BannerImg', owner),
  tile([18, 18], 'label.downloads', 'downloads', ['FontAwesome', 'download'], 'DownloadImg', owner),
  tile([20, 20], 'label.smsSettings', 'smsSettings', ['MaterialCommunityIcons', 'message-cog'], 'SMSSettingImg', owner),
  tile([21, 21], 'label.sendMessage', 'sendMessage', ['MaterialCommunityIcons', 'email-send'], 'SendMessageImg', owner),
  tile([22, 22], 'label.settings', 'settings', ['FontAwesome', 'gear'], 'SettingsImg', everybody),
  tile([23, 23], 'header.referEarn', 'referEarn', ['MaterialIcons', 'share'], 'ReferImg', owner),
  tile([24, 24], 'label.support', 'support', ['MaterialIcons', 'support-agent'], 'SupportImg', everybody),
  tile([25, 25], 'label.computerLogin', 'computerLogin', ['MaterialCommunityIcons', 'desktop-mac'], 'ComputerLoginImg', owner),
  tile([26, 26], 'label.groups', 'salesGroupList', ['FontAwesome', 'group'], 'groupImage', everybody, true),
];

/** The tiles in the account's initial order. */
export function getSortedDashboardItems(tiles: DashboardTile[], user: Pick<User, 'isCustomiseDashboard'>) {
  // For example, `label.customers` has the pair 4 and 2: fourth on a standard dashboard, second on
  // a customised one.
  const order = user.isCustomiseDashboard ? 'seqForCustomizationOn' : 'seqForCustomizationOff';
  // `sort` reorders the array it is called on, so it works on a copy; otherwise one account's
  // order would stay in the shared `items`. Gaps in the numbers do no harm, since only their
  // differences count, and equal positions would keep their array order.
  return [...tiles].sort((a, b) => a[order] - b[order]);
}

/** The tiles or menu entries that the user may see, in the order given. */
export function getDashboardMenuItems<Item extends Pick<DashboardTile, 'v1' | 'v2' | 'db'>>(
  items: Item[],
  user: Pick<User, 'v2' | 'role'>,
) {
  // Exactly one generation flag is consulted, so an entry meant for both needs `v1` and `v2` set.
  const generation = user.v2 ? 'v2' : 'v1';
  // Both conditions must hold. A delivery person of an older account sees `paymentHistory` (`v1`
  // and `db` are true), but not `v2Payments` (`v1` is false) or `settings` entries limited to
  // `owner`, where `db` is false.
  return items.filter((item) => item[generation] && (user.role === 'milkman' || item.db));
}

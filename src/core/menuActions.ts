import { device } from '../platform/device';
import { changeMode, logout } from './authActions';
import { openLink, openStorePage, supportCall } from './Lib/links';
import { openLanguageModal } from './language';
import { MyNavigate } from './MyNavigate';
import { showSnackbarMessage } from './messages';
import { navigate } from './navigation';
import type { RouteName } from './routes';
import { settings } from './settings';

/** The action of a menu entry or a dashboard tile: it opens a screen, or runs one of the functions below. */
export type MenuAction = { findAction: true; action: RouteName } | { findAction: false; action: FunctionAction };
export type FunctionAction = keyof typeof functionActions;

const functionActions = {
  handleSwitch: () => void changeMode(),
  changeLang: openLanguageModal,
  callUs: () => void supportCall(),
  rateUs: () => void openStorePage(device.bundleId),
  helpVideo: () => void openLink(settings.helpVideosPage),
  customerAppDownload: () => void openStorePage(settings.customerAppPackage),
  logoutFromCurrentDevice: () => void logout(),
  async logoutFromAllDevices() {
    if ((await logout(true)).success) return;
    const message = 'Could not logged out from all the devices, please login and try again or contact us';
    showSnackbarMessage({ message, isError: true, isInfinite: true, delay: 200 });
  },
};

/** Opens a screen. Only the sales report differs between the older and the newer generation of accounts. */
function getAction(route: RouteName) {
  if (route === 'orderHistory') MyNavigate.navigateToKxSalesReportSelection();
  else navigate(route);
}

export function handleClickAndNavigate({ item }: { item: MenuAction }) {
  if (item.findAction) getAction(item.action);
  else functionActions[item.action]();
}

export const { handleSwitch } = functionActions;

/*
 * Assembles one stack from the dashboard, its customising screen and three lists of screens. The
 * dashboard comes first and is therefore the initial screen. The store screens sit in a group with
 * their own header and layout, and the shared ones are also registered on the milk-collection
 * side.
 */
import { titleOptions } from '../components/LongTitle';
import { useText } from '../core/i18n';
import { lazy } from '../core/lazy';
import { ResetDashboardBtn } from '../dashboard/ResetDashboardBtn';
import { V2Dashboard } from '../dashboard/V2Dashboard';
import { NotificationComp } from '../notifications/NotificationComp';
import { KX_HEADER_SCREEN_OPTIONS, STORE_HEADER_SCREEN_OPTIONS } from './headerOptions';
import { OpenDrawerIcon } from './OpenDrawerIcon';
import { saleScreens, sharedScreens, storeScreens } from './screens';
import { Stack, screenLayout, screenListeners, screensOf, storeLayout } from './stack';

/**
 * Unlike the dashboard, which is needed at the start and imported directly, this screen goes
 * through lazy.
 */
const CustomizeDashboard = lazy(() => import('../dashboard/CustomizeDashboard'));

/** The screens of the sale and delivery side, which opens on its dashboard. */
export function SaleNavigator() {
  useText(); // The titles follow the language.
  // The group's options take precedence over the navigator's for the store screens, and an option
  // set on a single screen overrides both.
  return (
    <Stack.Navigator screenLayout={screenLayout} screenListeners={screenListeners} screenOptions={KX_HEADER_SCREEN_OPTIONS}>
      <Stack.Screen
        name="v2KxDashboard"
        component={V2Dashboard}
        options={{ ...titleOptions('Dashboard'), headerLeft: OpenDrawerIcon, headerRight: () => <NotificationComp /> }}
      />
      <Stack.Screen
        name="customizeDashboard"
        component={CustomizeDashboard}
        options={{ ...titleOptions('Customize Dashboard'), headerRight: () => <ResetDashboardBtn /> }}
      />
      {screensOf(saleScreens)}
      <Stack.Group screenOptions={STORE_HEADER_SCREEN_OPTIONS} screenLayout={storeLayout}>
        {screensOf(storeScreens)}
      </Stack.Group>
      {screensOf(sharedScreens)}
    </Stack.Navigator>
  );
}

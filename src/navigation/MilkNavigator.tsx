/*
 * Assembles one stack from the dashboard and two lists of screens, one for milk collection and one
 * shared with the sale side. The dashboard comes first and is therefore the initial screen.
 */
import { titleOptions } from '../components/LongTitle';
import { useText } from '../core/i18n';
import { MCollectionDashboard } from '../milk-collection/dashboard/MCollectionDashboard';
import { NotificationComp } from '../notifications/NotificationComp';
import { MC_HEADER_SCREEN_OPTIONS } from './headerOptions';
import { OpenDrawerIcon } from './OpenDrawerIcon';
import { milkCollectionScreens, sharedScreens } from './screens';
import { Stack, screenLayout, screenListeners, screensOf } from './stack';

/** The screens of the milk-collection side, which opens on its dashboard. */
export function MilkNavigator() {
  // The result is not needed; the call makes this component render again when the language
  // changes.
  useText(); // The titles follow the language.
  // screensOf is called as a function because a navigator accepts screens, groups and fragments as
  // children, not other components. Names must not repeat across the lists.
  return (
    <Stack.Navigator screenLayout={screenLayout} screenListeners={screenListeners} screenOptions={MC_HEADER_SCREEN_OPTIONS}>
      <Stack.Screen
        name="mcDashboard"
        component={MCollectionDashboard}
        options={{ ...titleOptions('Dashboard'), headerLeft: OpenDrawerIcon, headerRight: () => <NotificationComp forMc /> }}
      />
      {screensOf(milkCollectionScreens)}
      {screensOf(sharedScreens)}
    </Stack.Navigator>
  );
}

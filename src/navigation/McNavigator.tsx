import { useText } from '../core/i18n';
import { MCollectionDashboard } from '../milk-collection/MCollectionDashboard';
import { MC_HEADER_SCREEN_OPTIONS } from './headerOptions';
import { OpenDrawerIcon } from './OpenDrawerIcon';
import { milkCollectionScreens, sharedScreens } from './screens';
import { Stack, screenLayout, screensOf } from './stack';

/** The screens of the milk-collection side; it opens on its dashboard. */
export function McNavigator() {
  useText(); // The titles follow the language.
  return (
    <Stack.Navigator screenLayout={screenLayout} screenOptions={MC_HEADER_SCREEN_OPTIONS}>
      <Stack.Screen name="mcDashboard" component={MCollectionDashboard} options={{ title: 'Dashboard', headerLeft: OpenDrawerIcon }} />
      {screensOf(milkCollectionScreens)}
      {screensOf(sharedScreens)}
    </Stack.Navigator>
  );
}

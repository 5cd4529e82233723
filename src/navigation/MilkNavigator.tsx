import { View } from 'react-native';
import { useText } from '../core/i18n';
import { space } from '../core/theme';
import { MCollectionDashboard } from '../milk-collection/dashboard/MCollectionDashboard';
import { NotificationComp } from '../notifications/NotificationComp';
import { MC_HEADER_SCREEN_OPTIONS } from './headerOptions';
import { OpenDrawerIcon } from './OpenDrawerIcon';
import { milkCollectionScreens, sharedScreens } from './screens';
import { Stack, screenLayout, screensOf } from './stack';

const NotificationIcon = () => (
  <View style={{ marginRight: space.xs }}>
    <NotificationComp forMc />
  </View>
);

/** The screens of the milk-collection side; it opens on its dashboard. */
export function MilkNavigator() {
  useText(); // The titles follow the language.
  return (
    <Stack.Navigator screenLayout={screenLayout} screenOptions={MC_HEADER_SCREEN_OPTIONS}>
      <Stack.Screen
        name="mcDashboard"
        component={MCollectionDashboard}
        options={{ title: 'Dashboard', headerLeft: OpenDrawerIcon, headerRight: NotificationIcon }}
      />
      {screensOf(milkCollectionScreens)}
      {screensOf(sharedScreens)}
    </Stack.Navigator>
  );
}

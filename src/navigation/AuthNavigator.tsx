/*
 * Registers the stack of screens that a signed-out user can reach, starting with the login as the
 * first one listed. The login is imported directly and hides the header, while the other screens
 * go through lazy and get a fixed English title.
 */
import { Login } from '../auth/Login';
import { titleOptions } from '../components/LongTitle';
import { lazy } from '../core/lazy';
import { KX_HEADER_SCREEN_OPTIONS } from './headerOptions';
import { Stack, screenLayout, screenListeners } from './stack';

/**
 * Each import sits inside a function, so loading this module does not by itself request the
 * screen's code.
 */
const Registration = lazy(() => import('../auth/Registration'));
const ChangeForgotPassword = lazy(() => import('../auth/ChangeForgotPassword'));
const Terms = lazy(() => import('../auth/Terms'));
const Maintenance = lazy(() => import('./Maintenance'));

/** The screens before the sign-in. Their titles are not translated. */
export default function AuthNavigator() {
  // Screens are opened by these names, so renaming one means changing the calls that navigate to
  // it.
  return (
    <Stack.Navigator screenLayout={screenLayout} screenListeners={screenListeners} screenOptions={KX_HEADER_SCREEN_OPTIONS}>
      <Stack.Screen name="login" component={Login} options={{ headerShown: false }} />
      <Stack.Screen name="registration" component={Registration} options={titleOptions('Dairy Registration')} />
      <Stack.Screen name="changeForgotPassword" component={ChangeForgotPassword} options={titleOptions('Change Password')} />
      <Stack.Screen name="terms" component={Terms} options={titleOptions('Terms & Conditions')} />
      <Stack.Screen name="underMaintenance" component={Maintenance} options={titleOptions('Under Maintenance')} />
    </Stack.Navigator>
  );
}

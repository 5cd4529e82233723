import { Login } from '../auth/Login';
import { lazy } from '../core/lazy';
import { KX_HEADER_SCREEN_OPTIONS } from './headerOptions';
import { Stack, screenLayout } from './stack';

const Registration = lazy(() => import('../auth/Registration'));
const ChangeForgotPassword = lazy(() => import('../auth/ChangeForgotPassword'));
const Terms = lazy(() => import('../auth/Terms'));
const Maintenance = lazy(() => import('./Maintenance'));

/** The screens before the sign-in. Their titles are not translated. */
export default function AuthNavigator() {
  return (
    <Stack.Navigator screenLayout={screenLayout} screenOptions={KX_HEADER_SCREEN_OPTIONS}>
      <Stack.Screen name="login" component={Login} options={{ headerShown: false }} />
      <Stack.Screen name="registration" component={Registration} options={{ title: 'Dairy Registration' }} />
      <Stack.Screen name="changeForgotPassword" component={ChangeForgotPassword} options={{ title: 'Change Password' }} />
      <Stack.Screen name="terms" component={Terms} options={{ title: 'Terms & Conditions' }} />
      <Stack.Screen name="underMaintenance" component={Maintenance} options={{ title: 'Under Maintenance' }} />
    </Stack.Navigator>
  );
}

import type { ExpoConfig } from 'expo/config';
import { AndroidConfig, withAndroidManifest, withMainActivity, withMainApplication } from 'expo/config-plugins';
import { withBuildProperties } from 'expo-build-properties';

/** Adds a build's own settings to app.json, and changes the Android project that Expo generates. */
export default ({ config }: { config: ExpoConfig }) => {
  const { GOOGLE_SERVICES_FILE, GOOGLE_MAPS_KEY, EXPO_PUBLIC_API_URL } = process.env;
  config.android = {
    ...config.android,
    googleServicesFile: GOOGLE_SERVICES_FILE,
    // Without any key the first map would end the app; with a wrong one it stays empty.
    config: { googleMaps: { apiKey: GOOGLE_MAPS_KEY || 'none' } },
  };
  // Android refuses plain HTTP in release builds, but the local service has nothing else.
  if (EXPO_PUBLIC_API_URL?.startsWith('http:')) withBuildProperties(config, { android: { usesCleartextTraffic: true } });
  // The app has no language that is written from the right. On a phone in Urdu, Android would mirror it anyway, and tabs would be empty.
  withAndroidManifest(config, (manifest) => {
    const application = AndroidConfig.Manifest.getMainApplicationOrThrow(manifest.modResults);
    Object.assign(application.$, { 'android:supportsRtl': 'false', 'tools:replace': 'android:supportsRtl' });
    return manifest;
  });
  // With HTTP/2, all requests share one connection. If the network loses it silently, they would all time out until Android gives it up,
  // which takes minutes. Idle connections may be lost too, so they are closed soon. This client also keeps no responses, which could bring
  // back the tokens of an earlier user.
  withMainApplication(config, (application) => {
    const network = 'com.facebook.react.modules.network';
    const pool = 'okhttp3.ConnectionPool(5, 20, java.util.concurrent.TimeUnit.SECONDS)';
    const options = `protocols(listOf(okhttp3.Protocol.HTTP_1_1)).connectionPool(${pool})`;
    const client = `${network}.OkHttpClientProvider.createClientBuilder().${options}.build()`;
    const line = `${network}.OkHttpClientProvider.setOkHttpClientFactory(${network}.OkHttpClientFactory { ${client} })`;
    application.modResults.contents = application.modResults.contents.replace('super.onCreate()', `$&\n    ${line}`);
    return application;
  });
  // Expo would start an app called "main", but src/platform/registerApp.ts gives this one its own name.
  return withMainActivity(config, (activity) => {
    // When the user taps a message after Android has ended the app, the restored window still has the message that first started the app.
    // Expo would deliver that one and drop the tapped one.
    const forgetMessage = 'if (savedInstanceState != null) intent?.removeExtra("google.message_id")';
    activity.modResults.contents = activity.modResults.contents
      .replace('"main"', `"${config.name}"`)
      .replace('super.onCreate(null)', `${forgetMessage}\n    $&`);
    return activity;
  });
};

import 'expo';
import type { ComponentType } from 'react';
import { AppRegistry } from 'react-native';

/** app.config.ts makes Android start the app by the same name. */
export const registerApp = (App: ComponentType) => AppRegistry.registerComponent('Vantrel', () => App);

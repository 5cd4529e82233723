import 'expo';
import type { ComponentType } from 'react';
import { AppRegistry } from 'react-native';

/** Android's side of the name is in app.config.ts. */
export const registerApp = (App: ComponentType) => AppRegistry.registerComponent('Vantrel', () => App);

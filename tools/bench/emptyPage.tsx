import { registerRootComponent } from 'expo';
import { Text } from 'react-native';
import { splash } from '../../src/platform/splash';

/** Shows what the toolkit alone costs. `npm run bench` compares everything else with it. */
registerRootComponent(() => <Text role="button">Empty</Text>);
splash.hide();

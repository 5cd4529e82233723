import { registerRootComponent } from 'expo';
import { Text } from 'react-native';
import { splash } from '../../src/platform/splash';

/** What the toolkit alone costs: `npm run bench` measures everything else against it. */
registerRootComponent(() => <Text role="button">Empty</Text>);
splash.hide();

import { registerRootComponent } from 'expo';
import { Text } from 'react-native';

/** What the toolkit alone costs: `npm run bench` measures everything else against it. */
registerRootComponent(() => <Text role="button">Empty</Text>);

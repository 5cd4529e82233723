import { StyleSheet } from 'react-native';
import { navigate } from '../core/navigation';
import { color, size, space } from '../core/theme';
import { AppText } from './AppText';
import { Icon } from './Icon';
import { Press } from './Press';

/** In the header of a report whose files are prepared by the service: leads to where they arrive. */
export const DownloadIconCompo = () => (
  <Press onPress={() => navigate('downloads')} style={styles.button}>
    <Icon family="MaterialCommunityIcons" name="progress-download" size={25} color={color.white} />
    <AppText tone="white" align="center" style={styles.caption}>
      Download
    </AppText>
  </Press>
);

const styles = StyleSheet.create({
  button: { minWidth: size.touch, minHeight: size.touch, marginRight: space.xs, alignItems: 'center', justifyContent: 'center' },
  caption: { fontSize: 10, lineHeight: 14 },
});

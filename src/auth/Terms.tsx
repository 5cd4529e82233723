import { StyleSheet, View } from 'react-native';
import { CommonWebView } from '../components/CommonWebView';
import { settings } from '../core/settings';
import { color } from '../core/theme';

export default function Terms() {
  return (
    <View style={styles.page}>
      <CommonWebView url={`${settings.policyUrl}/public/policy/OQ/privacy-policy`} />
    </View>
  );
}

const styles = StyleSheet.create({ page: { flex: 1, overflow: 'hidden', backgroundColor: color.page } });

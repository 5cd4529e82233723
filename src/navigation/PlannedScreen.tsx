import { StyleSheet, View } from 'react-native';
import { NoData } from '../components/NoData';

/** Stands for every screen that is not built yet. */
export const PlannedScreen = () => (
  <View style={styles.page}>
    <NoData image="uMaintenanceIcon" text="This screen is on its way." />
  </View>
);

const styles = StyleSheet.create({ page: { flex: 1 } });

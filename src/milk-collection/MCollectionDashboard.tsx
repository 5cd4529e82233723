/*
 * Stacks a shelf with a centred picture above `SwitchDashboard`, and neither keeps state nor
 * passes any data down to it.
 */
import { StyleSheet, View } from 'react-native';
import { Picture } from '../components/Picture';
import { Shelf } from '../components/Shelf';
import { space } from '../core/theme';
import { SwitchDashboard } from './SwitchDashboard';

/** Home of the milk-collection side. */
export const MCollectionDashboard = () => (
  <View>
    <Shelf style={styles.shelf}>
      <Picture name="BuyProductDashboardImg" size={76} disc={120} />
    </Shelf>
    <SwitchDashboard />
  </View>
);

const styles = StyleSheet.create({ shelf: { alignItems: 'center', padding: space.l } });

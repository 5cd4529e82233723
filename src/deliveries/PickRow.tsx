/*
 * Draws a pressable row with a name cut to one line and a chevron, and leaves what a press does to
 * the caller.
 */
import { StyleSheet } from 'react-native';
import { AppText } from '../components/AppText';
import { Icon } from '../components/Icon';
import { Press } from '../components/Press';
import { color, ruledRow, size, space } from '../core/theme';

/** One of the names in a sheet of which one is picked. */
export const PickRow = ({ name, onPress }: { name: string; onPress: () => unknown }) => (
  <Press onPress={onPress} style={styles.row}>
    <AppText kind="strong" numberOfLines={1} style={styles.name}>
      {name}
    </AppText>
    <Icon name="chevron-right" color={color.inkSoft} />
  </Press>
);

/**
 * ruledRow is spread first, so the height and padding given here win over its own.
 */
const styles = StyleSheet.create({
  row: { ...ruledRow, minHeight: size.main, paddingHorizontal: space.xs },
  name: { flex: 1 },
});

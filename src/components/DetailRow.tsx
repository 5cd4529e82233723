import { StyleSheet, View } from 'react-native';
import { useBrandDark } from '../core/side';
import { radius, ruledRow, size, space } from '../core/theme';
import { AppText } from './AppText';
import { Icon } from './Icon';
import { Press } from './Press';

type Props = {
  label: string;
  value: string;
  /** The colour of the value, if it is a status. */
  tint?: string;
  /** The colour of a dot before the value, for colours in which text would be hard to read. */
  dot?: string;
  /** Shows the place on the map. */
  onMap?: () => void;
};

/** One field of a record in a sheet: a label and its value. */
export function DetailRow({ label, value, tint, dot, onMap }: Props) {
  const brandDark = useBrandDark();
  const texts = (
    <>
      <AppText tone="inkSoft" numberOfLines={2} room={LABEL} style={styles.label}>
        {label}
      </AppText>
      {dot !== undefined && <View style={[styles.dot, { backgroundColor: dot }]} />}
      <AppText style={[styles.value, dot !== undefined && styles.bold, tint !== undefined && { color: tint, fontWeight: '700' }]}>
        {value}
      </AppText>
    </>
  );
  if (!onMap) return <View style={styles.row}>{texts}</View>;
  return (
    <Press onPress={onMap} style={[styles.row, styles.target]}>
      {texts}
      <Icon family="MaterialCommunityIcons" name="map-marker-path" color={brandDark} />
    </Press>
  );
}

/** Room for one word in the label column on the narrowest phone. */
const LABEL = 115;

const styles = StyleSheet.create({
  row: { ...ruledRow, minHeight: 38, paddingVertical: space.xs },
  target: { minHeight: size.touch },
  label: { width: '37%' },
  value: { flex: 1 },
  dot: { width: 14, height: 14, marginRight: -3, borderRadius: radius.round },
  bold: { fontWeight: '700' },
});

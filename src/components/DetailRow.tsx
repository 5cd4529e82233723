import { StyleSheet, View } from 'react-native';
import { useBrandDark } from '../core/side';
import { radius, ruledRow, size, space } from '../core/theme';
import { AppText } from './AppText';
import { Icon } from './Icon';
import { Press } from './Press';

type Props = {
  label: string;
  value: string;
  /** The colour of a value that tells a status. */
  tint?: string;
  /** A dot before the value, for a colour in which no word can be read. */
  dot?: string;
  /** Leads to the place on the map. */
  onMap?: () => void;
};

/** One line of a record in a sheet: what it is at the left, its value beside it. */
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

/** What its part of the narrowest phone has for a word. */
const LABEL = 115;

const styles = StyleSheet.create({
  row: { ...ruledRow, minHeight: 38, paddingVertical: space.xs },
  target: { minHeight: size.touch },
  label: { width: '37%' },
  value: { flex: 1 },
  dot: { width: 14, height: 14, marginRight: -3, borderRadius: radius.round },
  bold: { fontWeight: '700' },
});

import { StyleSheet, View } from 'react-native';
import { AppText } from '../../components/AppText';
import { Icon } from '../../components/Icon';
import { Press } from '../../components/Press';
import { useBrandDark } from '../../core/side';
import { ruledRow, size, space } from '../../core/theme';

type Props = {
  title: string;
  subtitle?: string;
  value?: string | number;
  /** An icon for what a press does. It only shows together with `onPress`. */
  icon?: string;
  onPress?: () => void;
};

/** A row with a field of a record. At the right, it has a value or an icon for a press. */
export function ItemRow({ title, subtitle, value, icon, onPress }: Props) {
  const brandDark = useBrandDark();
  const content = (
    <>
      <View style={styles.texts}>
        <AppText>{title}</AppText>
        {subtitle !== undefined && (
          <AppText kind="note" tone="inkSoft">
            {subtitle}
          </AppText>
        )}
      </View>
      {value !== undefined && (
        <AppText align="right" style={styles.value}>
          {value}
        </AppText>
      )}
      {icon && onPress && <Icon name={icon} color={brandDark} />}
    </>
  );
  if (!onPress) return <View style={styles.row}>{content}</View>;
  return (
    <Press accessibilityLabel={title} onPress={onPress} style={styles.row}>
      {content}
    </Press>
  );
}

const styles = StyleSheet.create({
  row: { ...ruledRow, minHeight: size.touch, paddingVertical: space.xs },
  texts: { flex: 1 },
  value: { maxWidth: '60%', fontWeight: '700' },
});

/*
 * Draws one tile as a row with its picture, texts, drag handle and switch. The row keeps no state:
 * the switch sends a changed tile to the store, and the new value comes back through the `tile`
 * prop.
 */
import { StyleSheet, View } from 'react-native';
import { AppText, littleLarger } from '../components/AppText';
import { Badge } from '../components/Badge';
import { Toggle } from '../components/form/Toggle';
import { Icon } from '../components/Icon';
import { Picture } from '../components/Picture';
import type { PictureName } from '../components/pictures';
import { useText } from '../core/i18n';
import type { DashboardTile } from '../core/slices/dashboardItems';
import { color, ruledRow, space } from '../core/theme';
import { tellDashboardUpdated, toggleDashboardItems } from './dashboardActions';

/**
 * The reorder list takes this as the height of each row, so the content has to fit into it. Both
 * texts therefore keep to one line and a limited font scale.
 */
export const ROW_HEIGHT = 66;

/** A tile on the customise screen, which the user can move, show or hide. */
export function CustomizeRow({ tile, isNew }: { tile: DashboardTile; isNew: boolean }) {
  const t = useText();
  return (
    <View style={styles.row}>
      <Picture name={tile.imgName as PictureName} size={25} disc={44} />
      <View style={styles.texts}>
        <View style={styles.title}>
          <AppText kind="strong" numberOfLines={1} maxFontSizeMultiplier={littleLarger} style={styles.shrink}>
            {t(tile.title)}
          </AppText>
          {isNew && <Badge value="New" />}
        </View>
        <AppText kind="note" tone="inkSoft" numberOfLines={1} maxFontSizeMultiplier={littleLarger}>
          {t(tile.subTitle)}
        </AppText>
      </View>
      <Icon name="drag-handle" color={color.inkSoft} />
      <Toggle
        label={t(tile.title)}
        value={tile.showDashboard}
        onChange={(showDashboard) => {
          // Sends a copy, since the tile belongs to the store's state and must not be changed in
          // place.
          toggleDashboardItems({ ...tile, showDashboard });
          tellDashboardUpdated();
        }}
      />
    </View>
  );
}

/**
 * Only the title shrinks, so a long one is cut off and the badge keeps its place beside it.
 */
const styles = StyleSheet.create({
  row: { ...ruledRow, flex: 1, paddingHorizontal: space.m, gap: space.m },
  texts: { flex: 1 },
  title: { flexDirection: 'row', alignItems: 'center', gap: space.xs },
  shrink: { flexShrink: 1 },
});

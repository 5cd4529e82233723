import { memo, useDeferredValue } from 'react';
import { ScrollView, StyleSheet, useWindowDimensions } from 'react-native';
import { AppText } from '../components/AppText';
import { CardLayout } from '../components/CardLayout';
import { Picture } from '../components/Picture';
import type { PictureName } from '../components/pictures';
import { getDashboardMenuItems } from '../core/dashboardTiles';
import { useText } from '../core/i18n';
import { handleClickAndNavigate } from '../core/menuActions';
import type { DashboardTile } from '../core/slices/dashboardItems';
import { useAppSelector } from '../core/store';
import { space } from '../core/theme';

/** The tiles for all parts of the app that the user may see, in the order that they have chosen. */
export function DashboardItems() {
  const user = useAppSelector((state) => state.user.user);
  const { dashboardItems, dashboarItemsPerRow } = useAppSelector((state) => state.dashboardItems);
  const { width, fontScale } = useWindowDimensions();
  // Large letters leave no room for three names in a row.
  const perRow = dashboarItemsPerRow === 2 || fontScale > 1.2 ? 2 : 3;
  const chosen = user.isCustomiseDashboard ? dashboardItems.filter((tile) => tile.showDashboard) : dashboardItems;
  const tiles = getDashboardMenuItems(chosen, user);
  // The first two rows can be pressed before the others have rendered.
  const drawn = useDeferredValue(tiles, tiles.slice(0, 6));
  return (
    <ScrollView role="main" showsVerticalScrollIndicator={false} style={styles.grid} contentContainerStyle={styles.tiles}>
      {drawn.map((tile) => (
        <RenderItem
          key={tile.seqForCustomizationOn}
          item={tile}
          wide={perRow === 2}
          room={(width - space.s) / perRow - space.s - 2 * EDGE}
        />
      ))}
    </ScrollView>
  );
}

/** The free space on each side of a caption. */
const EDGE = 2;

type ItemProps = { item: DashboardTile; wide: boolean; room: number };

const RenderItem = memo(({ item, wide, room }: ItemProps) => {
  const t = useText();
  return (
    <CardLayout
      onPress={() => handleClickAndNavigate({ item })}
      cardStyle={[styles.tile, wide && styles.wide]}
      cardItemStyle={styles.content}
    >
      <Picture name={item.imgName as PictureName} disc={56} />
      <AppText kind="note" align="center" numberOfLines={2} room={room} style={styles.caption}>
        {t(item.title)}
      </AppText>
    </CardLayout>
  );
});

const styles = StyleSheet.create({
  grid: { flex: 1 },
  tiles: { flexDirection: 'row', flexWrap: 'wrap', gap: space.s, padding: space.s, paddingTop: space.xs, paddingBottom: space.l },
  // Three tiles fit into a row, but not four. They share the remaining width.
  tile: { flexGrow: 1, flexBasis: '28%', margin: 0 },
  wide: { flexBasis: '40%' },
  content: { minHeight: 116, paddingTop: space.s, paddingBottom: 8, paddingHorizontal: EDGE, alignItems: 'center' },
  caption: { width: '100%', marginTop: 6, fontWeight: '700' },
});

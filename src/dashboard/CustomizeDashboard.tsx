/*
 * Shows the stored tiles as a list to reorder and writes each edit straight to the store, so there
 * is no draft and no save button. On mount, the stored tiles are compared with the built-in ones,
 * and those missing are added and remembered for their "New" badge. The list waits for that step.
 * An account without the customised dashboard sees the opt-in instead.
 */
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { AppText } from '../components/AppText';
import { Choices } from '../components/form/Choices';
import { LoaderComponent } from '../components/list/Placeholders';
import { ReorderList } from '../components/list/ReorderList';
import { getDashboardMenuItems, items } from '../core/dashboardTiles';
import { t } from '../core/i18n';
import { showSnackbarMessage } from '../core/messages';
import type { DashboardTile } from '../core/slices/dashboardItems';
import { store, useAppSelector } from '../core/store';
import { color, space } from '../core/theme';
import { CustomiseDashboardOptIn } from './CustomiseDashboardOptIn';
import { CustomizeRow, ROW_HEIGHT } from './CustomizeRow';
import { addDashboardItems, addNewDashboardItems, setDashboardItemsPerRow, tellDashboardUpdated } from './dashboardActions';

/**
 * The ids stay the literal types 2 and 3 through `as const`, as setDashboardItemsPerRow accepts no
 * other number.
 */
const perRow = [
  { id: 2, name: '2' },
  { id: 3, name: '3' },
] as const;

/** Returns the tiles that are not in the user's own list yet, since a newer version of the app has added them. */
function missingTiles() {
  // Reads the store once without subscribing, as only the state at mount matters here.
  const stored = new Set(store.getState().dashboardItems.dashboardItems.map((tile) => tile.seqForCustomizationOn));
  return items.filter((tile) => !stored.has(tile.seqForCustomizationOn));
}

/** Lets the user arrange, show and hide the dashboard's tiles. Each change is saved at once. */
export default function CustomizeDashboard() {
  const user = useAppSelector((state) => state.user.user);
  const { dashboardItems, dashboarItemsPerRow } = useAppSelector((state) => state.dashboardItems);
  // Compared only once, by the initialiser. After the effect has added the tiles, a new comparison
  // would no longer find them, and their badges would vanish.
  const [newTiles] = useState(missingTiles);
  const [mounted, setMounted] = useState(false);
  const isNew = (tile: DashboardTile) => newTiles.some((one) => one.seqForCustomizationOff === tile.seqForCustomizationOff);

  // Runs for the opt-in too, since hooks have to stand before the early returns.
  useEffect(() => {
    if (newTiles.length > 0) addNewDashboardItems(newTiles);
    const hints = [t('customiseDashboard.customizeYourDashboard'), t('customiseDashboard.youCanShowHideAndArrangeTheItems')];
    showSnackbarMessage({ message: hints.join('\n\n'), delay: 200 });
    // Set after the tiles are added, so the list's first render already has them and can start at
    // its end.
    setMounted(true);
  }, [newTiles]);

  if (!user.isCustomiseDashboard) return <CustomiseDashboardOptIn />;
  if (!mounted) return <LoaderComponent />;
  // Hidden tiles are not filtered out here, unlike on the dashboard, so that the user can switch
  // them on again.
  const tiles = getDashboardMenuItems(dashboardItems, user);
  return (
    <View style={styles.page}>
      <View style={styles.band}>
        <AppText style={styles.label}>Items per row on the dashboard</AppText>
        <Choices
          label="Items per row on the dashboard"
          data={perRow}
          value={dashboarItemsPerRow}
          onChange={(count) => {
            setDashboardItemsPerRow(count);
            tellDashboardUpdated();
          }}
        />
      </View>
      <ReorderList
        data={tiles}
        keyOf={(tile) => String(tile.seqForCustomizationOn)}
        rowHeight={ROW_HEIGHT}
        startsAtEnd={tiles.some(isNew)}
        onReorder={(reordered) => {
          addDashboardItems(reordered);
          tellDashboardUpdated();
        }}
        renderRow={(tile) => <CustomizeRow tile={tile} isNew={isNew(tile)} />}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: color.white },
  band: {
    padding: space.s,
    paddingLeft: space.m,
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.s,
    borderBottomWidth: 1,
    borderColor: color.line,
  },
  label: { flex: 1, fontWeight: '700' },
});

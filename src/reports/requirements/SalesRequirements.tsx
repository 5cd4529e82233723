/*
 * Shows the sales forecast as a list of cards, the first for all delivery persons together and one
 * for each person below it. One filter drives everything: pressing a card or applying the sheet
 * sets it, which reloads the products, and the same filter feeds the title, the search bar and the
 * downloads. Since a response holds the products of one selection only, at most one card is open
 * at a time.
 */
import { useNavigation } from '@react-navigation/native';
import { type ComponentRef, useEffect, useRef, useState } from 'react';
import { FlatList, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { HeaderButton } from '../../components/HeaderButton';
import { LongTitle } from '../../components/LongTitle';
import { SearchBar } from '../../components/list/SearchBar';
import { isKnown, useList } from '../../components/list/useList';
import { t } from '../../core/i18n';
import type { Named } from '../../core/slices/rows';
import { space } from '../../core/theme';
import { RequirementCard } from './RequirementCard';
import { RequirementDownloads } from './RequirementDownloads';
import { RequirementFilterSheet } from './RequirementFilterSheet';
import { countFilters, describeFilter, newRequirement, type RequirementFilter, requirementCriteria } from './salesRequirement';
import { getSalesRequirementProductList, type NeededProduct } from './salesRequirementActions';

/** The sales forecast: the products that are needed for a round, by all delivery persons together or by one of them. */
export default function SalesRequirements() {
  const navigation = useNavigation();
  const { bottom } = useSafeAreaInsets();
  // Needed to scroll to the chosen person's card after its products have loaded.
  const persons = useRef<ComponentRef<typeof FlatList<Named>>>(null);
  const [filter, setFilter] = useState(newRequirement);
  // Kept apart from the products, so that the cards stay in place while another selection loads or
  // after a load has failed.
  const [people, setPeople] = useState<Named[]>([]);
  // Folding only hides the products of the selected card. It leaves the filter alone, so unfolding
  // needs no new request.
  const [isFolded, setFolded] = useState(false);
  // One value for both sheets, so that they can't be open together. Undefined closes them.
  const [sheet, setSheet] = useState<'filter' | 'downloads'>();
  const closeSheet = () => setSheet(undefined);
  /** The delivery person whose products show. Undefined stands for all of them together. */
  const shownId = filter.person?.id ?? undefined;

  const list = useList<NeededProduct>(
    async (_, isBGCall) => {
      const result = await getSalesRequirementProductList(requirementCriteria(filter), isBGCall);
      if (!result.success) return result;
      const { products, delivery_boys } = result.data;
      setPeople(delivery_boys);
      // For all persons together `shownId` is undefined, so no person matches, the index is -1 and
      // the list does not scroll. Background loads don't scroll either, which would move the list
      // under the user's finger.
      const index = delivery_boys.findIndex(({ id }) => id === shownId);
      // Scrolls to the end of the person's card, once it shows the products.
      if (index >= 0 && !isBGCall) setTimeout(() => persons.current?.scrollToIndex({ index, viewPosition: 1, viewOffset: -50 }), 100);
      return { success: true, rows: products };
    },
    { wanted: filter },
  );
  // Never show the products of another shift: somebody might load them onto the van.
  const products = isKnown(list) ? list.rows : undefined;

  // Unfolds as well, because otherwise a newly chosen card would stay closed if the previous one
  // had been folded.
  const apply = (wanted: RequirementFilter) => {
    setFilter(wanted);
    setFolded(false);
  };
  const title = describeFilter(filter);
  // Sets the header again whenever the title changes, which happens with the date, shift, person
  // or group.
  useEffect(() => {
    const headerRight = () => <HeaderButton icon="cloud-download" caption={t('btn.download')} onPress={() => setSheet('downloads')} />;
    navigation.setOptions({ title, headerTitle: LongTitle, headerRight });
  }, [navigation, title]);

  // Pressing the selected card folds or unfolds it, and pressing another selects it. With person 7
  // selected, a press on 7 toggles the fold, while a press on 9 loads the products for 9. The card
  // for all persons has no id and so clears the person. Date, shift and group are kept.
  function press(name: string, id?: number) {
    if (id === shownId) setFolded(!isFolded);
    else apply({ ...filter, person: id === undefined ? undefined : { id, name } });
  }
  // Only the selected, unfolded card gets products or the failure. All others get undefined and
  // false, and so are drawn closed.
  const card = (name: string, id?: number) => {
    const isShown = id === shownId && !isFolded;
    return (
      <RequirementCard
        title={name}
        isPerson={id !== undefined}
        products={isShown ? products : undefined}
        hasFailed={isShown && list.status === 'failed'}
        onRetry={list.retry}
        onPress={() => press(name, id)}
        onDownload={() => setSheet('downloads')}
      />
    );
  };
  return (
    <View style={styles.page}>
      <SearchBar placeholder={title} filterCount={countFilters(filter)} onPressFilter={() => setSheet('filter')} />
      <FlatList
        ref={persons}
        data={people}
        keyExtractor={({ id }) => String(id)}
        initialNumToRender={50}
        onScrollToIndexFailed={() => undefined}
        contentContainerStyle={{ paddingTop: space.xs, paddingBottom: bottom + space.s }}
        ListHeaderComponent={card('All Products Sales Forecast')}
        renderItem={({ item: { id, name } }) => card(name, id)}
      />
      <RequirementFilterSheet visible={sheet === 'filter'} onClose={closeSheet} filter={filter} onApply={apply} />
      <RequirementDownloads visible={sheet === 'downloads'} onClose={closeSheet} filter={filter} />
    </View>
  );
}

const styles = StyleSheet.create({ page: { flex: 1 } });

import { useNavigation } from '@react-navigation/native';
import { type ComponentRef, useEffect, useEffectEvent, useRef, useState } from 'react';
import { FlatList, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { HeaderButton } from '../../components/HeaderButton';
import { LongTitle } from '../../components/LongTitle';
import { SearchBar } from '../../components/list/SearchBar';
import { t } from '../../core/i18n';
import { space } from '../../core/theme';
import { RequirementCard } from './RequirementCard';
import { RequirementDownloads } from './RequirementDownloads';
import { RequirementFilterSheet } from './RequirementFilterSheet';
import {
  countRequirementFilters,
  describeRequirement,
  newRequirement,
  type RequirementFilter,
  requirementCriteria,
} from './salesRequirement';
import { getSalesRequirementProductList, type NeededProduct } from './salesRequirementActions';

type Person = { id: number; name: string };

/** The sales forecast: the products that are needed for a round, by all delivery persons together or by one of them. */
export default function SalesRequirements() {
  const navigation = useNavigation();
  const { bottom } = useSafeAreaInsets();
  const persons = useRef<ComponentRef<typeof FlatList<Person>>>(null);
  const [filter, setFilter] = useState(newRequirement);
  const [products, setProducts] = useState<NeededProduct[] | 'failed'>();
  const [people, setPeople] = useState<Person[]>([]);
  /** The delivery person whose products show. Undefined stands for all of them together. */
  const shownId = filter.person?.id ?? undefined;
  const [isFolded, setFolded] = useState(false);
  const [sheet, setSheet] = useState<'filter' | 'downloads'>();
  const closeSheet = () => setSheet(undefined);

  async function load(wanted: RequirementFilter) {
    const { success, data, isCancelReq } = await getSalesRequirementProductList(requirementCriteria(wanted));
    if (isCancelReq) return;
    setProducts(success ? data.products : 'failed');
    if (!success) return;
    setPeople(data.delivery_boys);
    const index = data.delivery_boys.findIndex(({ id }) => id === wanted.person?.id);
    // Scrolls to the end of the person's card, once it shows the products.
    if (index >= 0) setTimeout(() => persons.current?.scrollToIndex({ index, viewPosition: 1, viewOffset: -50 }), 100);
  }
  const show = (wanted: RequirementFilter) => {
    setFilter(wanted);
    setFolded(false);
    // If the products of another shift stayed, somebody might load them onto the van.
    setProducts(undefined);
    void load(wanted);
  };
  const begin = useEffectEvent(() => void load(filter));
  useEffect(() => begin(), []);

  const title = describeRequirement(filter);
  useEffect(() => {
    const headerRight = () => <HeaderButton icon="cloud-download" caption={t('btn.download')} onPress={() => setSheet('downloads')} />;
    navigation.setOptions({ title, headerTitle: LongTitle, headerRight });
  }, [navigation, title]);

  function press(name: string, id?: number) {
    if (id === shownId) setFolded(!isFolded);
    else show({ ...filter, person: id === undefined ? undefined : { id, name } });
  }
  const card = (name: string, id?: number) => (
    <RequirementCard
      title={name}
      isPerson={id !== undefined}
      products={id === shownId && !isFolded ? products : undefined}
      onRetry={() => show(filter)}
      onPress={() => press(name, id)}
      onDownload={() => setSheet('downloads')}
    />
  );
  return (
    <View style={styles.page}>
      <SearchBar placeholder={title} filterCount={countRequirementFilters(filter)} onPressFilter={() => setSheet('filter')} />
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
      <RequirementFilterSheet visible={sheet === 'filter'} onClose={closeSheet} filter={filter} onApply={show} />
      <RequirementDownloads visible={sheet === 'downloads'} onClose={closeSheet} filter={filter} />
    </View>
  );
}

const styles = StyleSheet.create({ page: { flex: 1 } });

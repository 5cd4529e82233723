/*
 * Shows a paged list with search, date filter, row menus and a speed dial, fed by an imitation of
 * the service. Rows go from load through useList into searchRows and then to List. The dates are
 * shared by the panel above the rows, the filter sheet and the filter count, so a change in one
 * place shows in the others.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { AppText } from '../components/AppText';
import { CardLayout, listCard } from '../components/CardLayout';
import { DateRangeFields } from '../components/form/DateRangeFields';
import { FilterSheet } from '../components/form/FilterSheet';
import { List } from '../components/list/List';
import { SearchBar } from '../components/list/SearchBar';
import { useList } from '../components/list/useList';
import { Menu } from '../components/window/Menu';
import { SpeedDial } from '../components/window/SpeedDial';
import { useText } from '../core/i18n';
import { searchRows } from '../core/Lib/search';
import { showToast } from '../core/messages';
import { people } from './samples';

const PAGE = 20;

/** Imitates the service. Every second load of the first page fails. */
let isFailing = false;
async function load(page: number) {
  await new Promise((done) => setTimeout(done, 1000));
  // Flipped before it is tested: the first load sets it to true and succeeds, the second sets it
  // back to false and fails. It lives outside the component, so the alternation goes on when the
  // page is opened again.
  if (page === 1) isFailing = !isFailing;
  if (page === 1 && !isFailing) return { success: false as const };
  // Page 2 gives the rows at index 20 to 39. Beyond the end, slice gives an empty array.
  return { success: true as const, rows: people.slice((page - 1) * PAGE, page * PAGE), nextPage: page + 1 };
}

export function Lists() {
  const t = useText();
  const [typed, setTyped] = useState('');
  const [dates, setDates] = useState({});
  const [isFiltering, setFiltering] = useState(false);
  // The dates are passed on as wanted, but load reads only the page number, so the rows are the
  // same for any dates. Applying the filter sets a copy, which makes wanted a new object even when
  // no date has changed.
  const list = useList(load, { wanted: dates });
  // The typed text filters only the rows loaded so far. Of the speed dial's actions, the first
  // ignores the close function it could take, and the second calls it.
  return (
    <View style={{ flex: 1 }}>
      <SearchBar onChangeText={setTyped} onPressFilter={() => setFiltering(true)} filterCount={Object.keys(dates).length} />
      <List
        list={list}
        data={searchRows(list.rows, typed, ({ name }) => [name])}
        search={typed}
        keyExtractor={({ id }) => String(id)}
        hasFab
        panel={
          <CardLayout cardStyle={listCard}>
            <DateRangeFields value={dates} onChange={setDates} />
          </CardLayout>
        }
        renderItem={({ name }) => (
          <CardLayout cardStyle={listCard} cardItemStyle={{ flexDirection: 'row', alignItems: 'center' }}>
            <AppText kind="strong" numberOfLines={1} style={{ flex: 1 }}>
              {name}
            </AppText>
            <Menu
              label={`${t('btn.more')}: ${name}`}
              items={[
                { title: t('btn.edit'), icon: { name: 'edit' }, onPress: () => showToast('Edit') },
                { title: t('btn.delete'), icon: { name: 'delete' }, danger: true, onPress: () => showToast('Delete') },
              ]}
            />
          </CardLayout>
        )}
      />
      <SpeedDial
        label="Add"
        name="person-add-alt-1"
        actions={[
          { title: t('fab.downloadCustomersList'), icon: { name: 'cloud-download' }, onPress: () => showToast('Stays open') },
          { title: t('fab.addCustomer'), icon: { name: 'add' }, onPress: (close) => close() },
        ]}
      />
      <FilterSheet
        visible={isFiltering}
        onClose={() => setFiltering(false)}
        onReset={() => setDates({})}
        onApply={() => setDates({ ...dates })}
      >
        <DateRangeFields value={dates} onChange={setDates} allDates />
      </FilterSheet>
    </View>
  );
}

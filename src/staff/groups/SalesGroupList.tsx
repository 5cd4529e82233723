/*
 * Shows the sales groups in a list that can be searched by filter, or a contact page if
 * `Permission.isV2User()` doesn't hold. The filter state drives everything: it feeds the request,
 * the text and count in the search bar, and the choice of what an empty list offers. The rows
 * themselves are read from the store, where the actions put them. Saving a new group clears the
 * filter, so that the list is no longer narrowed by it.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Button } from '../../components/Button';
import { Fab } from '../../components/Fab';
import { List } from '../../components/list/List';
import { NoData } from '../../components/list/NoData';
import { SearchBar } from '../../components/list/SearchBar';
import { useList } from '../../components/list/useList';
import { useOpening } from '../../components/window/useOpening';
import { useText } from '../../core/i18n';
import { Permission } from '../../core/Permission';
import type { ScreenProps } from '../../core/routes';
import { useAppSelector } from '../../core/store';
import { countFilters, describeFilter, type GroupFilter } from '../salesGroup';
import { getGroupsListAction } from '../salesGroupActions';
import { BarsLoader } from '../TickLine';
import { AddGroupModal } from './AddGroupModal';
import { GroupFilterSheet } from './GroupFilterSheet';
import { GroupRow } from './GroupRow';
import { SalesGroupSupport } from './SalesGroupSupport';

/** Accounts of the older generation have no groups. */
export default function SalesGroupList({ route }: ScreenProps<'salesGroupList'>) {
  // The screen can be opened without parameters. Both values are then undefined, and the list
  // starts unfiltered.
  const { deliveryBoyId, deliveryBoyName: dbName } = route.params ?? {};
  return Permission.isV2User() ? <Groups first={{ deliveryBoyId, dbName }} /> : <SalesGroupSupport />;
}

/** The dairy's sales groups. Only the owner can filter and add them. */
function Groups({ first }: { first: GroupFilter }) {
  const t = useText();
  const isOwner = Permission.isMilkman();
  // Read from the store and not from `list`, so a group that is edited or deleted on another
  // screen changes here too.
  const groups = useAppSelector((state) => state.salesGroupsReducer.salesGroups);
  // `first` counts only when the component mounts. After that the filter sheet and a saved group
  // change the filter.
  const [filter, setFilter] = useState(first);
  const [isFiltering, setFiltering] = useState(false);
  const form = useOpening();
  // The names in the filter are for display, and `getGroupsListAction` sends only the ids and
  // maximums.
  const list = useList((page) => getGroupsListAction({ page, ...filter }), { wanted: filter, goesBack: true });
  // Names and zeros don't count: a `deliveryBoyId` of 5 with its `dbName` and a `maxCustomers` of
  // 0 gives 1. The empty list offers to add a group only at 0, because with a filter it may just
  // mean that nothing matches.
  const filterCount = countFilters(filter);
  // Wrapped so that the press event doesn't reach `open`, which can take a value to open with.
  const add = () => form.open();

  return (
    <View style={styles.page}>
      <SearchBar
        placeholder={describeFilter(filter)}
        onPressFilter={isOwner ? () => setFiltering(true) : undefined}
        filterCount={filterCount}
      />
      <List
        list={list}
        data={groups}
        keyExtractor={({ id }) => String(id)}
        renderItem={(group) => <GroupRow group={group} />}
        waiting={<BarsLoader />}
        empty={
          <NoData image="groupImage">
            {isOwner && filterCount === 0 && (
              <Button title={t('salesGroup.text.addSalesGroup')} icon={{ name: 'group-add' }} onPress={add} />
            )}
          </NoData>
        }
        hasFab
      />
      {isOwner && (
        <>
          <Fab name="group-add" label={t('salesGroup.text.addSalesGroup')} onPress={add} />
          <GroupFilterSheet visible={isFiltering} onClose={() => setFiltering(false)} value={filter} onApply={setFilter} />
          {form.render((window) => (
            <AddGroupModal {...window} onSaved={() => setFilter({})} />
          ))}
        </>
      )}
    </View>
  );
}

const styles = StyleSheet.create({ page: { flex: 1 } });

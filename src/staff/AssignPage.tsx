/*
 * Shows a searchable list of people with tick boxes and hands the ticked and unticked ids to the
 * screen that uses it. The rows and their ticks live in the `list` object from `useAssignable`,
 * while this page holds just the search text and whether the filter sheet is open. A search
 * narrows what is shown but not what is saved. A filter is different: its value belongs to the
 * screen, which loads other rows for it.
 */
import { type ComponentProps, memo, type ReactNode, useId, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { AppText } from '../components/AppText';
import { List } from '../components/list/List';
import { NoData } from '../components/list/NoData';
import { SearchBar } from '../components/list/SearchBar';
import { isKnown } from '../components/list/useList';
import { Page } from '../components/Page';
import { Photo, Picture } from '../components/Picture';
import { describedBy } from '../components/Press';
import { useText } from '../core/i18n';
import { searchRows } from '../core/Lib/search';
import { color, size, space } from '../core/theme';
import { AssignFilter } from './AssignFilter';
import { SaveBar } from './SaveBar';
import { BarsLoader, TickLine } from './TickLine';
import type { Assignable, useAssignable } from './useAssignable';

/** The ids of all loaded rows, including those that a search hides. */
export type Assigned = { ticked: number[]; unticked: number[] };

type Props = {
  /**
   * Carries the rows, the function that ticks them and the state of loading, so all of them come
   * from one call of the hook.
   */
  list: ReturnType<typeof useAssignable>;
  /**
   * Receives both lists, so that the screen can tell whether saving would remove somebody.
   */
  onSave: (chosen: Assigned) => unknown;
  /** Shows when a search or filter finds nobody. */
  emptyText: string;
  /** Keeps the save button while a search finds nobody. */
  savesAlways?: boolean;
  /** Adds a filter to the search bar. The screen has to load the rows that match. */
  filter?: Omit<ComponentProps<typeof AssignFilter>, 'visible' | 'onClose'>;
  /** A dialog of the screen. */
  children?: ReactNode;
};

/** A screen that assigns customers or delivery persons: the user ticks them in a list and saves. */
export function AssignPage({ list, onSave, emptyText, savesAlways = false, filter, children }: Props) {
  const t = useText();
  const [search, setSearch] = useState('');
  const [isFiltering, setFiltering] = useState(false);
  const { rows, toggle } = list;
  // All three conditions are needed: there are rows, their state is known, and no refresh is about
  // to replace them. Otherwise the save button is disabled.
  const isLoaded = rows.length > 0 && isKnown(list) && list.status !== 'refreshing';
  // Looks at names only; a match in the address or the note does not count.
  const found = searchRows(rows, search, ({ name }) => [name]);
  // Goes through `rows`, not `found`. With 5 rows of which 2 are ticked, saving passes on 2 and 3
  // ids even while a search shows a single row. Built from `found`, the hidden people would be
  // missing from both lists.
  const idsOf = (isTicked: boolean) => rows.filter((row) => row.isTicked === isTicked).map(({ id }) => id);
  const save = () => onSave({ ticked: idsOf(true), unticked: idsOf(false) });

  // The save bar goes away when a search finds nobody, unless `savesAlways` is set. That is
  // separate from `disabled`, which depends on loading and not on the search.
  return (
    // Saving before the rows have loaded would remove everybody.
    <Page foot={(savesAlways || found.length > 0) && <SaveBar onPress={save} disabled={!isLoaded} />}>
      <SearchBar
        onChangeText={setSearch}
        placeholder={filter?.value.limit && t(filter.value.limit.text)}
        onPressFilter={filter && (() => setFiltering(true))}
        filterCount={filter?.value.limit ? 1 : 0}
      />
      <List
        list={list}
        data={found}
        search={search}
        keyExtractor={({ id }) => String(id)}
        renderItem={(row) => <AssignRow {...row} onToggle={toggle} />}
        waiting={<BarsLoader />}
        empty={<NoData text={emptyText} />}
      />
      {filter && <AssignFilter {...filter} visible={isFiltering} onClose={() => setFiltering(false)} />}
      {children}
    </Page>
  );
}

/**
 * The row's fields come in one by one, so `memo` compares their values and not the row object.
 * Ticking one person leaves the other rows alone as long as `onToggle` stays the same function.
 */
const AssignRow = memo(({ id, name, address, note, photo, isTicked, onToggle }: Assignable & { onToggle: (id: number) => void }) => {
  // Links the line to its details for screen readers, and must be unique for each row.
  const detailsId = useId();
  // Missing parts are dropped before joining, so an address without a note gets no trailing comma.
  // With neither, the '' becomes undefined and there is no description.
  const details = [address, note].filter(Boolean).join(', ') || undefined;
  // `photo` has three cases: an address shows the photo, '' shows a placeholder, and a missing one
  // shows no picture at all.
  return (
    <TickLine label={name} {...describedBy(detailsId, details)} checked={isTicked} onPress={() => onToggle(id)} style={styles.row}>
      {photo && <Photo uri={photo} />}
      {photo === '' && <Picture name="uploadLogoIcon" size={32} disc={size.avatar} />}
      <View style={styles.texts}>
        <AppText kind="strong" numberOfLines={2} style={styles.capital}>
          {name}
        </AppText>
        <View id={detailsId}>
          {address && (
            <AppText kind="note" tone="inkSoft" numberOfLines={2}>
              {address}
            </AppText>
          )}
          {note && (
            <AppText kind="note" tone="inkSoft">
              {note}
            </AppText>
          )}
        </View>
      </View>
    </TickLine>
  );
});

const styles = StyleSheet.create({
  row: {
    minHeight: size.main + space.s,
    paddingVertical: space.xs,
    paddingHorizontal: space.m,
    borderBottomWidth: 1,
    borderColor: color.hair,
    backgroundColor: color.white,
  },
  texts: { flex: 1 },
  capital: { textTransform: 'capitalize' },
});

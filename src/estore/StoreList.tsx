import { type ReactElement, useState } from 'react';
import { EndOfList } from '../components/list/EndOfList';
import { List } from '../components/list/List';
import { NoData } from '../components/list/NoData';
import { SearchBar } from '../components/list/SearchBar';
import { type LoadedPage, useList } from '../components/list/useList';
import { Page } from '../components/Page';
import { useText } from '../core/i18n';
import { OrderListContentLoader } from './OrderListContentLoader';
import { type FilterFields, StoreFilterSheet } from './StoreFilterSheet';
import { barTexts, type PageFilter, type StoreFilter } from './storeFilter';

type Props<Row> = FilterFields & {
  load: (filter: PageFilter) => Promise<LoadedPage<Row>>;
  /** The rows, if they are in a Redux slice. */
  rows?: Row[];
  renderItem: (row: Row) => ReactElement;
  /** The initial filter, also after a reset. */
  first?: StoreFilter;
  /** Shows the names of the chosen buttons in the search bar, not their values. */
  hasNamesInBar?: boolean;
};

/** A list of the online store, such as its orders or buyers, with a search bar that opens the filter. */
export function StoreList<Row extends { id: number }>({ load, rows, renderItem, first = {}, hasNamesInBar, ...fields }: Props<Row>) {
  const t = useText();
  const [filter, setFilter] = useState(first);
  const [isFiltering, setFiltering] = useState(false);
  const list = useList((page) => load({ ...filter, page }), {
    wanted: filter,
    goesBack: true,
    isLoaded: Boolean(rows?.length),
    keepsRows: true,
    // Other changes cause no reload: an order with a new status stays at the top, even if the filter no longer matches it.
    staleAfter: 'losses',
  });
  const texts = barTexts(filter, fields.buttons, hasNamesInBar);
  return (
    <Page>
      <SearchBar placeholder={texts.join(', ')} filterCount={texts.length} onPressFilter={() => setFiltering(true)} />
      <List
        list={list}
        data={rows ?? list.rows}
        keyExtractor={({ id }) => String(id)}
        renderItem={renderItem}
        waiting={<OrderListContentLoader />}
        empty={<NoData text={t('message.noContent')} />}
        end={<EndOfList />}
      />
      <StoreFilterSheet
        {...fields}
        filter={filter}
        visible={isFiltering}
        onClose={() => setFiltering(false)}
        onApply={setFilter}
        onReset={() => setFilter({ ...first })}
      />
    </Page>
  );
}

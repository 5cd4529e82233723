import { type ReactElement, useState } from 'react';
import { EndOfList } from '../components/list/EndOfList';
import { List } from '../components/list/List';
import { NoData } from '../components/list/NoData';
import { SearchBar } from '../components/list/SearchBar';
import { type LoadedPage, useList } from '../components/list/useList';
import { Page } from '../components/Page';
import { onlyLosses } from '../components/useReturn';
import { useText } from '../core/i18n';
import { OrderListContentLoader } from './OrderListContentLoader';
import { type FilterFields, StoreFilterSheet } from './StoreFilterSheet';
import { type AskedPage, barTexts, type StoreFilter } from './storeFilter';

type Props<Row> = FilterFields & {
  load: (asked: AskedPage) => Promise<LoadedPage<Row>>;
  /** For rows that a slice of the store holds. */
  rows?: Row[];
  renderItem: (row: Row) => ReactElement;
  /** The filter at first and after a reset. */
  first?: StoreFilter;
  /** The bar has the names of the chosen buttons; else what they send. */
  hasNamesInBar?: boolean;
};

/** All of one kind that the store has, under the bar that tells and opens its filter. */
export function StoreList<Row extends { id: number }>({ load, rows, renderItem, first = {}, hasNamesInBar, ...fields }: Props<Row>) {
  const t = useText();
  const [filter, setFilter] = useState(first);
  const [isFiltering, setFiltering] = useState(false);
  const list = useList((page) => load({ ...filter, page }), {
    wanted: filter,
    goesBack: true,
    isHeld: Boolean(rows?.length),
    keepsRows: true,
    // An order that was answered meanwhile stands first, also where the filter would not find it.
    changes: onlyLosses,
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

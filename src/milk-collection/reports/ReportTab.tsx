import { type ReactElement, type ReactNode, useState } from 'react';
import { EndOfList } from '../../components/list/EndOfList';
import { List } from '../../components/list/List';
import { CardLoader } from '../../components/list/Placeholders';
import { type LoadedList, type LoadedPage, useList } from '../../components/list/useList';
import { Page } from '../../components/Page';
import { useIsOnTop } from '../../components/useIsOnTop';
import type { PurchaseMeta } from '../../core/slices/milkCollection/buyMilkReport';
import type { ReportFilter } from '../reportFilter';
import type { Downloads } from './DownloadChoice';
import { PurchaseFooter } from './PurchaseFooter';

/** The props that a tab of the report gets from its screen. */
export type TabProps = {
  filter: ReportFilter;
  filterBar: ReactNode;
};

type Props<Row> = TabProps & {
  list: LoadedList;
  data: readonly Row[];
  meta: PurchaseMeta;
  keyExtractor: (row: Row) => string;
  renderItem: (row: Row, index: number) => ReactElement;
  files: Downloads;
  /** The sheets that the rows open. */
  children: ReactNode;
};

/** A tab with the filter, a list of cards, and the totals below. */
export function ReportTab<Row>({ filter, filterBar, list, meta, files, children, ...rows }: Props<Row>) {
  return (
    <Page foot={<PurchaseFooter list={list} meta={meta} filter={filter} files={files} />}>
      {filterBar}
      <List list={list} {...rows} waiting={<CardLoader />} end={<EndOfList />} />
      {children}
    </Page>
  );
}

/**
 * Loads the list of a tab. A new filter only applies while the tab shows, not while another one does. `load` puts the rows into the store,
 * where the tab reads them.
 */
export function useTabList(load: (page: number, isBGCall: boolean) => Promise<LoadedPage<never>>, filter: ReportFilter) {
  const isShown = useIsOnTop();
  const [wanted, setWanted] = useState(filter);
  if (isShown && wanted !== filter) setWanted(filter);
  return useList(load, { wanted, staleAfter: 'changesByOthers' });
}

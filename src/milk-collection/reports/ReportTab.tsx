import { type ReactElement, type ReactNode, useState } from 'react';
import { EndOfList } from '../../components/list/EndOfList';
import { List } from '../../components/list/List';
import { CardLoader } from '../../components/list/Placeholders';
import { type LoadedList, type LoadedPage, useList } from '../../components/list/useList';
import { Page } from '../../components/Page';
import { useIsOnTop } from '../../components/useIsOnTop';
import { changesByOthers } from '../../components/useReturn';
import type { PurchaseMeta } from '../../core/slices/milkCollection/buyMilkReport';
import type { ReportFilter } from '../reportFilter';
import type { Downloads } from './DownloadChoice';
import { PurchaseFooter } from './PurchaseFooter';

/** What a tab of the report is told by its screen. */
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
  /** What its rows open. */
  children: ReactNode;
};

/** What was bought, in cards under the filter, over what all of it comes to. */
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
 * A tab's list follows the filter while the user looks at it, never behind another one. `load` puts a page into the store, from where
 * the tab reads it.
 */
export function useTabList(load: (page: number, isBGCall: boolean) => Promise<LoadedPage<never>>, filter: ReportFilter) {
  const isShown = useIsOnTop();
  const [wanted, setWanted] = useState(filter);
  if (isShown && wanted !== filter) setWanted(filter);
  return useList(load, { wanted, changes: changesByOthers });
}

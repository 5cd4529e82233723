import { useIsFocused } from '@react-navigation/native';
import { type ReactElement, type ReactNode, useEffect, useEffectEvent, useRef, useState } from 'react';
import { EndOfList } from '../../components/EndOfList';
import { List } from '../../components/List';
import { Page } from '../../components/Page';
import { CardLoader } from '../../components/Placeholders';
import { type LoadedPage, useList } from '../../components/useList';
import type { PurchaseMeta } from '../../core/slices/milkCollection/buyMilkReport';
import type { ReportFilter } from '../reportFilter';
import type { Downloads } from './DownloadChoice';
import { PurchaseFooter } from './PurchaseFooter';

/** What a tab of the report is told by its screen. */
export type TabProps = {
  filter: ReportFilter;
  filterBar: ReactNode;
  /** The user looks at this tab. */
  isInFront: boolean;
};

type Load = (page: number) => Promise<LoadedPage<never>>;

type Props<Row> = TabProps & {
  /** Puts a page into the store, from where the tab reads it. */
  load: Load;
  data: readonly Row[];
  meta: PurchaseMeta;
  keyExtractor: (row: Row) => string;
  renderItem: (row: Row, index: number) => ReactElement;
  files: Downloads;
  /** What its rows open. */
  children: ReactNode;
};

/** What was bought, in cards under the filter, over what all of it comes to. */
export function ReportTab<Row>({ filter, filterBar, isInFront, load, meta, files, children, ...rows }: Props<Row>) {
  const list = useTabList(load, filter, isInFront);
  return (
    <Page foot={<PurchaseFooter list={list} meta={meta} filter={filter} files={files} />}>
      {filterBar}
      <List list={list} {...rows} waiting={<CardLoader />} end={meta.nextPage ? undefined : <EndOfList />} />
      {children}
    </Page>
  );
}

/** A tab's list loads anew with another filter and each time the user comes to the tab, never behind another one. */
function useTabList(load: Load, filter: ReportFilter, isInFront: boolean) {
  const isShown = useIsFocused() && isInFront;
  const [wanted, setWanted] = useState(filter);
  if (isShown && wanted !== filter) setWanted(filter);
  const list = useList(load, { wanted });

  const left = useRef<ReportFilter>(undefined);
  const comeBack = useEffectEvent(() => {
    // With another filter it loads by itself.
    if (left.current === filter) list.refresh();
  });
  const leave = useEffectEvent(() => {
    left.current = wanted;
  });
  useEffect(() => {
    if (!isShown) return;
    comeBack();
    return () => leave();
  }, [isShown]);
  return list;
}

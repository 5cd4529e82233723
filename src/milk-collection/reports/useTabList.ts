import { useIsFocused } from '@react-navigation/native';
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { type LoadedPage, useList } from '../../components/useList';
import type { ReportFilter } from '../reportFilter';

/** What a tab of the report is told by its screen. */
export type TabProps = {
  filter: ReportFilter;
  filterBar: React.ReactNode;
  /** The user looks at this tab. */
  isInFront: boolean;
};

/** A tab's list loads anew with another filter and each time the user comes to the tab, never behind another one. */
export function useTabList(load: (page: number) => Promise<LoadedPage<never>>, filter: ReportFilter, isInFront: boolean) {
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

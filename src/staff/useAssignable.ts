import { useCallback } from 'react';
import { type LoadedPage, useList } from '../components/list/useList';

/** A customer or delivery person in the list of an `AssignPage`. */
export type Assignable = {
  id: number;
  name: string;
  address?: string;
  /** The delivery persons who have this customer already. */
  note?: string;
  /** Empty if the photo is missing, undefined if the list has no photos. */
  photo?: string;
  isTicked: boolean;
};

/** Loads the rows of an `AssignPage`. Ticks that are not saved stay until another filter is applied. */
export function useAssignable(load: (page: number) => Promise<LoadedPage<Assignable>>, wanted?: object) {
  const list = useList<Assignable>(load, { wanted, goesBack: true, hasEdits: true });
  const { changeRows } = list;
  const toggle = useCallback(
    (id: number) => changeRows((held) => held.map((row) => (row.id === id ? { ...row, isTicked: !row.isTicked } : row))),
    [changeRows],
  );
  return { ...list, toggle };
}

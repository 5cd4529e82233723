import { useCallback } from 'react';
import { type LoadedPage, useList } from '../components/list/useList';

/** A customer or delivery person who can be assigned. */
export type Assignable = {
  id: number;
  name: string;
  address?: string;
  /** Who else has it. */
  note?: string;
  /** Empty without a photo; left out where the rows have none. */
  photo?: string;
  isTicked: boolean;
};

/** The rows of an `AssignPage`. What was ticked stays, until another filter loads others. */
export function useAssignable(load: (page: number) => Promise<LoadedPage<Assignable>>, wanted?: object) {
  const list = useList<Assignable>(load, { wanted, goesBack: true, hasEdits: true });
  const { changeRows } = list;
  const toggle = useCallback(
    (id: number) => changeRows((held) => held.map((row) => (row.id === id ? { ...row, isTicked: !row.isTicked } : row))),
    [changeRows],
  );
  return { ...list, toggle };
}

import { useEffect } from 'react';
import { getCustomersActions } from '../customers/customerActions';
import { getMilkmanDairyItems } from '../products/productActions';

type Props = {
  /** The first screen does without the lists and comes first. */
  after: () => Promise<unknown>;
};

/** What nearly every screen of a signed-in user reads, loaded once in the background after each sign-in and start. */
export function InitialAppRequiredDataLoad({ after }: Props) {
  useEffect(() => {
    void after().then(() => {
      void getMilkmanDairyItems(true);
      void getCustomersActions();
    });
  }, [after]);
  return null;
}

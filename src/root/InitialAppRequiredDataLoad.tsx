import { useEffect } from 'react';
import { getCustomersActions } from '../customers/customerActions';
import { getMilkmanDairyItems } from '../products/productActions';

type Props = {
  /** Runs first. The first screen doesn't need the lists, so it loads before them. */
  after: () => Promise<unknown>;
};

/** After each start and sign-in, loads the lists that nearly every screen needs in the background. */
export function InitialAppRequiredDataLoad({ after }: Props) {
  useEffect(() => {
    void after().then(() => {
      void getMilkmanDairyItems(true);
      void getCustomersActions();
    });
  }, [after]);
  return null;
}

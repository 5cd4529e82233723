import { useEffect } from 'react';
import { getCustomersActions } from '../customers/customerActions';
import { getMilkmanDairyItems } from '../products/productActions';

/** What nearly every screen of a signed-in user reads, loaded once in the background. */
export function InitialAppRequiredDataLoad() {
  useEffect(() => {
    void getMilkmanDairyItems(true);
    void getCustomersActions();
  }, []);
  return null;
}

import { useEffect } from 'react';
import { navigationRef } from '../core/navigation';
import { getCustomersActions } from '../customers/customerActions';
import { getMilkmanDairyItems } from '../products/productActions';

/** What nearly every screen of a signed-in user reads, loaded once in the background. The first screen does without and comes first. */
export function InitialAppRequiredDataLoad() {
  useEffect(() => {
    if (navigationRef.isReady()) return load();
    return navigationRef.addListener('ready', load);
  }, []);
  return null;
}

function load() {
  void getMilkmanDairyItems(true);
  void getCustomersActions();
}

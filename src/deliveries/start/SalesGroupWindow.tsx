import { NoData } from '../../components/list/NoData';
import { useText } from '../../core/i18n';
import { getGroupsWithoutPaginationAction } from '../../staff/salesGroupActions';
import { type PickProps, PickWindow } from './PickWindow';

/** Lets the user limit a round to one group of customers. */
export const SalesGroupWindow = (props: PickProps) => (
  <PickWindow
    {...props}
    title={useText()('label.groups')}
    load={async () => (await getGroupsWithoutPaginationAction()).salesGroups}
    empty={<NoData />}
  />
);

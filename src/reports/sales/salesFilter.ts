import { monthOf } from '../../components/form/quickDates';
import { dateHFormat } from '../../core/Lib/dates';
import type { ReportParams } from '../../core/routes';
import type { Chosen } from '../ChoiceField';
import type { ReportCriteria, Shift } from '../reportActions';

/** The filter of the newer sales reports. A new object reloads the report, even with equal values. */
export type SalesFilter = {
  startDate: Date;
  endDate: Date;
  shift: Shift | null;
  customer?: Chosen;
  group?: Chosen;
  person?: Chosen;
  product?: Chosen;
  /** Only deliveries that the delivery person made themselves. */
  showRecordDeliveryedByDB: boolean;
};

/** Returns the initial filter. The customer's name is empty, since it only loads with the filter's choices. */
export function salesFilterFor({ startDate, endDate, customerId }: ReportParams = {}): SalesFilter {
  const month = monthOf();
  return {
    startDate: startDate ? new Date(startDate) : month.startDate,
    endDate: endDate ? new Date(endDate) : month.endDate,
    shift: null,
    customer: customerId ? { id: Number(customerId), name: '' } : undefined,
    showRecordDeliveryedByDB: false,
  };
}

export const salesCriteria = ({ customer, group, person, product, ...rest }: SalesFilter): ReportCriteria => ({
  ...rest,
  customerId: customer?.id,
  salesGroupId: group?.id,
  deliveryBoyId: person?.id,
  productId: product?.id,
});

/** The dates count as one. */
export const countFilters = ({ customer, group, person, product, shift }: SalesFilter) =>
  1 + [customer?.id, group?.id, person?.id, product?.id, shift].filter(Boolean).length;

/** Describes the filter in the search bar. For customers this includes "All customers"; the other fields only show a real choice. */
export function describeFilter({ startDate, endDate, customer, person, group, product, shift }: SalesFilter) {
  const names = [person, group, product].map((chosen) => chosen?.id && chosen.name);
  return [`${dateHFormat(startDate)}-${dateHFormat(endDate)}`, customer?.name, ...names, shift].filter(Boolean).join(', ');
}

import { dateHFormat, firstAndLastDateOfMonth } from '../../core/Lib/dates';
import type { ReportParams } from '../../core/routes';
import type { Chosen } from '../ChoiceField';
import type { ReportWishes, Shift } from '../reportActions';

/** What the newer sales reports are limited to. Another record loads the report anew, also one with equal values. */
export type SalesFilter = {
  startDate: Date;
  endDate: Date;
  shift: Shift | null;
  customer?: Chosen;
  group?: Chosen;
  person?: Chosen;
  product?: Chosen;
  /** Of the person's deliveries only those that he made himself. */
  showRecordDeliveryedByDB: boolean;
};

/** The customer's name is known once the choices of the filter have come. */
export function salesFilterFor({ startDate, endDate, customerId }: ReportParams = {}): SalesFilter {
  const { firstDay, lastDay } = firstAndLastDateOfMonth(new Date());
  return {
    startDate: startDate ? new Date(startDate) : firstDay,
    endDate: endDate ? new Date(endDate) : lastDay,
    shift: null,
    customer: customerId ? { id: Number(customerId), name: '' } : undefined,
    showRecordDeliveryedByDB: false,
  };
}

export const salesWishes = ({ customer, group, person, product, ...rest }: SalesFilter): ReportWishes => ({
  ...rest,
  customerId: customer?.id,
  salesGroupId: group?.id,
  deliveryBoyId: person?.id,
  productId: product?.id,
});

/** The dates count as one. */
export const countFilters = ({ customer, group, person, product, shift }: SalesFilter) =>
  1 + [customer?.id, group?.id, person?.id, product?.id, shift].filter(Boolean).length;

/** A customer's place shows "All customers" too; the others only who or what was chosen. */
export function describeFilter({ startDate, endDate, customer, person, group, product, shift }: SalesFilter) {
  const names = [person, group, product].map((chosen) => chosen?.id && chosen.name);
  return [`${dateHFormat(startDate)}-${dateHFormat(endDate)}`, customer?.name, ...names, shift].filter(Boolean).join(', ');
}

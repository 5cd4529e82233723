import { t } from '../../core/i18n';
import { dateHFormat } from '../../core/Lib/dates';
import type { Chosen } from '../ChoiceField';
import type { ShiftCriteria } from './salesRequirementActions';

/** The filter of the sales forecast: the shift and, optionally, a delivery person and a sales group. */
export type RequirementFilter = { date: Date; morning: boolean; person?: Chosen; group?: Chosen };

/** The initial filter: this morning's round. */
export const newRequirement = (): RequirementFilter => ({ date: new Date(), morning: true });

export const requirementCriteria = ({ date, morning, person, group }: RequirementFilter): ShiftCriteria => ({
  date,
  morning,
  deliveryBoyId: person?.id,
  salesGroupId: group?.id,
});

/** Includes the date and the shift, which are always set. */
export const countFilters = ({ person, group }: RequirementFilter) => 2 + [person, group].filter((chosen) => chosen?.id).length;

export const describeFilter = ({ date, morning, person, group }: RequirementFilter) =>
  [dateHFormat(date), person?.name, group?.name, t(morning ? 'btn.morning' : 'btn.evening')].filter(Boolean).join(', ');

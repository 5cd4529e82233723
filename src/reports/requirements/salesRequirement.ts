import { t } from '../../core/i18n';
import { dateHFormat } from '../../core/Lib/dates';
import type { Chosen } from '../ChoiceField';
import type { ShiftWishes } from '../reportActions';

/** The shift that one asks about, for everybody or for one delivery person or group. */
export type RequirementFilter = { date: Date; morning: boolean; person?: Chosen; group?: Chosen };

/** This morning's round. */
export const newRequirement = (): RequirementFilter => ({ date: new Date(), morning: true });

export const requirementWishes = ({ date, morning, person, group }: RequirementFilter): ShiftWishes => ({
  date,
  morning,
  deliveryBoyId: person?.id,
  salesGroupId: group?.id,
});

/** The date and the shift are always set. */
export const countRequirementFilters = ({ person, group }: RequirementFilter) => 2 + [person, group].filter((chosen) => chosen?.id).length;

export const describeRequirement = ({ date, morning, person, group }: RequirementFilter) =>
  [dateHFormat(date), person?.name, group?.name, t(morning ? 'btn.morning' : 'btn.evening')].filter(Boolean).join(', ');

import type { StyleProp, ViewStyle } from 'react-native';
import { Choices } from '../components/form/Choices';
import { useText } from '../core/i18n';
import { type DayShift, MILK_TYPES, type MilkType } from '../core/slices/milkCollection/buyTypes';

type Props<Id> = { value?: Id | null; onChange: (id: Id) => void; style?: StyleProp<ViewStyle> };

/** The choice between morning and evening. */
export function ShiftChoices({ value, ...rest }: Props<DayShift>) {
  const t = useText();
  const shifts = [
    { id: 'morning' as const, name: t('collection.label.morning') },
    { id: 'evening' as const, name: t('collection.label.evening') },
  ];
  return <Choices label={t('collection.table.shift')} data={shifts} value={value ?? undefined} {...rest} />;
}

/** The choice of the chart that has the price: the one for cow milk or for buffalo milk. */
export function ChartChoices({ value, ...rest }: Props<MilkType>) {
  const t = useText();
  const charts = [
    { id: MILK_TYPES.cow, name: t('collection.label.cowSnfChart') },
    { id: MILK_TYPES.buffalo, name: t('collection.label.buffaloSnfChart') },
  ];
  return <Choices label={t('collection.label.chart')} data={charts} value={value ?? undefined} {...rest} />;
}

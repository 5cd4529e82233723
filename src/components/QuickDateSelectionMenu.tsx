import { useText } from '../core/i18n';
import { useBrand } from '../core/side';
import { Menu } from './Menu';
import { type DateRange, type QuickDate, quickDateRange } from './quickDates';

type Props = {
  callback: (range: DateRange) => void;
  /** Offers all dates too. */
  invoice?: boolean;
};

const choices: QuickDate[] = ['today', 'yesterday', 'thisMonth', 'lastMonth'];

/** The calendar icon beside two date fields that fills them with a ready range. */
export function QuickDateSelectionMenu({ callback, invoice = false }: Props) {
  const t = useText();
  const offered = invoice ? [...choices, 'allDates' as const] : choices;
  return (
    <Menu
      label={t('label.date')}
      name="date-range"
      color={useBrand()}
      items={offered.map((choice) => ({ title: t(`btn.${choice}`), onPress: () => callback(quickDateRange(choice)) }))}
    />
  );
}

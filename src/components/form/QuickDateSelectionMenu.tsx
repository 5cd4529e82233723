import { useText } from '../../core/i18n';
import { useBrand } from '../../core/side';
import { space } from '../../core/theme';
import { Menu } from '../window/Menu';
import { type DateRange, type QuickDate, quickDateRange } from './quickDates';

type Props = {
  callback: (range: DateRange) => void;
  /** Adds the preset "All Dates". */
  invoice?: boolean;
};

const choices: QuickDate[] = ['today', 'yesterday', 'thisMonth', 'lastMonth'];

/** A menu beside two date fields that fills them with a preset, such as last month. */
export function QuickDateSelectionMenu({ callback, invoice = false }: Props) {
  const t = useText();
  const offered = invoice ? [...choices, 'allDates' as const] : choices;
  return (
    <Menu
      label={t('label.date')}
      name="date-range"
      color={useBrand()}
      // The date fields beside it need all the space they can get on the narrowest phones.
      style={{ marginRight: -space.xs }}
      items={offered.map((choice) => ({ title: t(`btn.${choice}`), onPress: () => callback(quickDateRange(choice)) }))}
    />
  );
}

import { Select } from '../components/form/Select';
import type { Choice } from '../components/window/PickerDialog';
import { useText } from '../core/i18n';

/** Of each field its label, the title of its list and the first entry there, which limits nothing. */
const fields = {
  group: ['label.selectSalesGroup', 'label.filterBySG', 'placeholder.none'],
  customer: ['label.selectCustomer', 'label.filerByCustomer', 'placeholder.allCustomers'],
  person: ['label.selectDB', 'label.filterByDB', 'placeholder.none'],
  product: ['label.selectProduct', 'label.filterByProduct', 'placeholder.none'],
} as const;

/** Somebody or something chosen from a list. Its first entry, such as "All customers", has no id. */
export type Chosen = Choice<number | null>;
type Choices = { [Name in keyof typeof fields]?: Chosen };

type Props = {
  name: keyof Choices;
  /** Missing while they load, and after a failure. */
  rows?: Choice<number>[];
  filter: Choices;
  onChange: (changed: Choices) => void;
};

/** Half a line of a filter that keeps the name of what was chosen, since the bar over the report tells it. */
export function ChoiceField({ name, rows = [], filter, onChange }: Props) {
  const t = useText();
  const [label, title, all] = fields[name];
  const data: Chosen[] = [{ id: null, name: t(all) }, ...rows];
  return (
    <Select
      search
      label={t(label)}
      placeholder={t(label)}
      title={t(title)}
      data={data}
      value={filter[name]?.id}
      onChange={(chosen) => onChange({ [name]: data.find(({ id }) => id === chosen) })}
      boxStyle={{ flex: 1 }}
    />
  );
}

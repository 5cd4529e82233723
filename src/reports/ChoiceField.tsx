import { Select } from '../components/form/Select';
import type { Choice } from '../components/window/PickerDialog';
import { useText } from '../core/i18n';

/** The label of each field, the title of its list, and the first option there, which stands for no filter. */
const fields = {
  group: ['label.selectSalesGroup', 'label.filterBySG', 'placeholder.none'],
  customer: ['label.selectCustomer', 'label.filerByCustomer', 'placeholder.allCustomers'],
  person: ['label.selectDB', 'label.filterByDB', 'placeholder.none'],
  product: ['label.selectProduct', 'label.filterByProduct', 'placeholder.none'],
} as const;

/** A chosen option. The id is null for the first one, such as "All customers". */
export type Chosen = Choice<number | null>;
type Choices = { [Name in keyof typeof fields]?: Chosen };

type Props = {
  name: keyof Choices;
  /** The options. Undefined while they load, and after a failure. */
  rows?: Choice<number>[];
  filter: Choices;
  onChange: (changed: Choices) => void;
};

/** A choice in a report's filter, half as wide as the form. Its value includes the name, since the search bar shows it. */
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

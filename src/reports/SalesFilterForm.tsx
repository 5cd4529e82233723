/*
 * Edits a sales filter without holding any state: controls show what `filter` says and report only
 * the changed part through `onChange`. The caller merges that part and passes the result back in.
 * What is offered depends on the loaded choices and on whether the user is a milkman, who can also
 * pick a delivery person.
 */
import { StyleSheet, View } from 'react-native';
import { AppText } from '../components/AppText';
import { Choices } from '../components/Choices';
import { DateRangeFields } from '../components/DateRangeFields';
import { ActivityLoaderContent } from '../components/Placeholders';
import { Select } from '../components/Select';
import { Toggle } from '../components/Toggle';
import { useText } from '../core/i18n';
import { Permission } from '../core/Permission';
import { space } from '../core/theme';
import type { SalesFilter } from './salesFilter';

type Named = { id: number; name: string };
/**
 * Products have a `product_name` where the other rows have a `name`, so they are converted before
 * they reach a select.
 */
export type SalesChoices = {
  customers: Named[];
  delivery_boys: Named[];
  sales_groups: Named[];
  milkman_products: { id: number; product_name: string }[];
};

type Props = {
  filter: SalesFilter;
  onChange: (changed: Partial<SalesFilter>) => void;
  /** Missing while they load, and after a failure. */
  choices?: SalesChoices;
  isLoading: boolean;
};

/** Dates, shift, and whose deliveries of which product count. */
export function SalesFilterForm({ filter, onChange, choices, isLoading }: Props) {
  const t = useText();
  const isOwner = Permission.isMilkman();
  const { shift, person, showRecordDeliveryedByDB } = filter;

  // `name` is both the key read from the filter and the key written back. The added first row has
  // a null id and stands for no limit. The select reports an id, but the filter takes the whole
  // row: choosing 7 under "customer" sends `{ customer: { id: 7, name } }`. Without `rows`, only
  // the first row is offered.
  const field = (name: 'customer' | 'group' | 'person' | 'product', [label, title, all]: [string, string, string], rows: Named[] = []) => {
    const data = [{ id: null, name: all }, ...rows];
    return (
      <Select
        search
        label={label}
        placeholder={label}
        title={title}
        data={data}
        value={filter[name]?.id}
        onChange={(chosen) => onChange({ [name]: data.find(({ id }) => id === chosen) })}
        boxStyle={styles.half}
      />
    );
  };
  // Undefined until the choices are there, which makes `field` fall back to its empty list.
  const products = choices?.milkman_products.map(({ id, product_name }) => ({ id, name: product_name }));
  // The same text serves as the visible caption and as the toggle's label.
  const onlyHis = t('label.showOnlyDeliveredBy', { dbName: isOwner ? person?.name : 'Me' });

  // A change of dates may bring only one end, and the other is then filled in from the filter.
  // Tapping the shift that is already chosen sends null, which is the same as "both": "morning"
  // tapped twice ends at null. The toggle appears for a milkman only once a person with an id is
  // chosen, and for other users regardless of that.
  return (
    <View>
      <DateRangeFields
        value={filter}
        onChange={({ startDate = filter.startDate, endDate = filter.endDate }) => onChange({ startDate, endDate })}
      />
      <AppText kind="strong" style={styles.caption}>
        {t('label.shift')}
      </AppText>
      <Choices
        label={t('label.shift')}
        data={[
          { id: null, name: t('label.both') },
          { id: 'morning' as const, name: t('label.morning') },
          { id: 'evening' as const, name: t('label.evening') },
        ]}
        value={shift}
        onChange={(tapped) => onChange({ shift: tapped === shift ? null : tapped })}
      />
      <View style={styles.row}>
        {field('group', [t('label.selectSalesGroup'), t('label.filterBySG'), t('placeholder.none')], choices?.sales_groups)}
        {field('customer', [t('label.selectCustomer'), t('label.filerByCustomer'), t('placeholder.allCustomers')], choices?.customers)}
      </View>
      <View style={styles.row}>
        {isOwner && field('person', [t('label.selectDB'), t('label.filterByDB'), t('placeholder.none')], choices?.delivery_boys)}
        {field('product', [t('label.selectProduct'), t('label.filterByProduct'), t('placeholder.none')], products)}
      </View>
      {(person?.id || !isOwner) && (
        <View style={styles.switch}>
          <View style={styles.row}>
            <AppText kind="strong" style={styles.half}>
              {onlyHis}
            </AppText>
            <AppText>{t(showRecordDeliveryedByDB ? 'btn.yes' : 'btn.no')}</AppText>
            <Toggle label={onlyHis} value={showRecordDeliveryedByDB} onChange={(value) => onChange({ showRecordDeliveryedByDB: value })} />
          </View>
          <AppText kind="note" tone="inkSoft">
            {t('message.deliveryPersononly')}
          </AppText>
          <AppText kind="note" tone="inkSoft">
            {t('message.inTheNameOfTheDeliveryPerson')}
          </AppText>
        </View>
      )}
      {isLoading && <ActivityLoaderContent />}
    </View>
  );
}

/**
 * `half` is a share, not a fixed width: two fields split the row evenly, and the product field
 * fills it when the person field is absent.
 */
const styles = StyleSheet.create({
  caption: { marginTop: space.l, marginBottom: space.s },
  row: { flexDirection: 'row', alignItems: 'center', gap: space.s },
  half: { flex: 1 },
  switch: { marginTop: space.l, gap: space.xs },
});

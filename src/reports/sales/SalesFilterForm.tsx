/*
 * Renders the controls that edit a sales filter, without keeping a copy of it. Values come from
 * `filter`, and changes leave through `onChange` as partial objects that the parent has to merge.
 * The picker rows arrive separately in `choices`, so the dates and the shift can be edited while
 * those load or after they failed; `load` then adds its loading or failure view at the bottom.
 */
import { StyleSheet, View } from 'react-native';
import { AppText } from '../../components/AppText';
import { Choices } from '../../components/form/Choices';
import { DateRangeFields } from '../../components/form/DateRangeFields';
import { Toggle } from '../../components/form/Toggle';
import { LoadingOrFailed } from '../../components/list/NotLoaded';
import type { Load } from '../../components/list/useLoad';
import { useText } from '../../core/i18n';
import { Permission } from '../../core/Permission';
import type { Named } from '../../core/slices/rows';
import { space } from '../../core/theme';
import { useAddresses } from '../../customers/useAddresses';
import { ChoiceField } from '../ChoiceField';
import type { SalesFilter } from './salesFilter';

export type SalesChoices = {
  customers: Named[];
  delivery_boys: Named[];
  sales_groups: Named[];
  milkman_products: { id: number; product_name: string }[];
};

/**
 * One shared array, so that `useAddresses` gets the same argument on each render until the choices
 * arrive. A literal `[]` in the component would be a new one each time.
 */
const none: Named[] = [];

type Props = {
  filter: SalesFilter;
  /**
   * Gets only the fields that changed. A date change is the exception: it sends both dates, taking
   * the untouched one from the current filter.
   */
  onChange: (changed: Partial<SalesFilter>) => void;
  /** Undefined while they load, and after a failure. */
  choices?: SalesChoices;
  load: Load;
};

/** The fields of a sales report's filter. */
export function SalesFilterForm({ filter, onChange, choices, load }: Props) {
  const t = useText();
  const isOwner = Permission.isMilkman();
  // A hook has to run on every render, so it gets an empty list instead of being skipped while the
  // choices are missing.
  const customers = useAddresses(choices?.customers ?? none);
  // The pickers read `name`, so `product_name` is renamed. Without choices this stays undefined,
  // which differs from an empty list.
  const products = choices?.milkman_products.map(({ id, product_name }) => ({ id, name: product_name }));
  const { shift, person, showRecordDeliveryedByDB } = filter;

  // The owner reads the name of the chosen person, such as "Suresh"; anyone else reads "Me". An
  // owner without a chosen person has no name to fill in, but then the switch is hidden.
  const onlyOwnLabel = t('label.showOnlyDeliveredBy', { dbName: isOwner ? person?.name : 'Me' });

  // Tapping the selected shift again clears it: with 'morning' set, another tap on morning sends
  // null, the value of the "both" choice, while a tap on evening sends 'evening'.
  return (
    <View>
      <DateRangeFields
        value={filter}
        onChange={({ startDate = filter.startDate, endDate = filter.endDate }) => onChange({ startDate, endDate })}
      />
      <Choices
        hasCaption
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
        <ChoiceField name="group" rows={choices?.sales_groups} filter={filter} onChange={onChange} />
        <ChoiceField name="customer" rows={customers} filter={filter} onChange={onChange} />
      </View>
      <View style={styles.row}>
        {isOwner && <ChoiceField name="person" rows={choices?.delivery_boys} filter={filter} onChange={onChange} />}
        <ChoiceField name="product" rows={products} filter={filter} onChange={onChange} />
      </View>
      {(person?.id || !isOwner) && (
        <View style={styles.switch}>
          <View style={styles.row}>
            <AppText kind="strong" style={styles.half}>
              {onlyOwnLabel}
            </AppText>
            <AppText>{t(showRecordDeliveryedByDB ? 'btn.yes' : 'btn.no')}</AppText>
            <Toggle
              label={onlyOwnLabel}
              value={showRecordDeliveryedByDB}
              onChange={(value) => onChange({ showRecordDeliveryedByDB: value })}
            />
          </View>
          <AppText kind="note" tone="inkSoft">
            {t('message.deliveryPersononly')}
          </AppText>
          <AppText kind="note" tone="inkSoft">
            {t('message.inTheNameOfTheDeliveryPerson')}
          </AppText>
        </View>
      )}
      {load.status !== 'ready' && <LoadingOrFailed {...load} />}
    </View>
  );
}

/**
 * `half` takes the free width of the switch's row, which moves the yes or no text and the toggle
 * to its end.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: space.s },
  half: { flex: 1 },
  switch: { marginTop: space.l, gap: space.xs },
});

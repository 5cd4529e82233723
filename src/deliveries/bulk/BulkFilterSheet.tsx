/*
 * Edits a draft of the filter and hands it over only on submit, so the table behind the sheet
 * doesn't change while the user is choosing. Each field writes its part of the draft through
 * `change`. The product is picked in a second sheet, which gets the draft's customer, not the
 * submitted one. The limits of the date fields keep both dates within one month.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { AppText } from '../../components/AppText';
import { CheckBoxInput } from '../../components/form/CheckBoxInput';
import { DateField } from '../../components/form/DateField';
import { PickField } from '../../components/form/Field';
import { FormSheet } from '../../components/form/FormSheet';
import { QuickDateSelectionMenu } from '../../components/form/QuickDateSelectionMenu';
import { useDraft } from '../../components/form/useDraft';
import { required } from '../../components/form/validators';
import { LoadingOrFailed } from '../../components/list/NotLoaded';
import { useLoadedData } from '../../components/list/useLoad';
import { useText } from '../../core/i18n';
import { firstAndLastDateOfMonth } from '../../core/Lib/dates';
import { space } from '../../core/theme';
import { CustomerSelect } from '../../customers/CustomerSelect';
import { customerList } from '../../customers/customerActions';
import { SHIFTS } from '../shifts';
import { BulkProductSheet } from './BulkProductSheet';
import { type BulkFilter, earliestStart, startOn } from './bulkDelivery';

/**
 * The result of `onSubmit` is ignored, so the caller has to deal with failures itself.
 */
type Props = { visible: boolean; onClose: () => void; filter: BulkFilter; onSubmit: (filter: BulkFilter) => unknown };

/** Chooses the customer, the product, the shift, and the days of a month for which deliveries are entered. */
export function BulkFilterSheet({ visible, onClose, filter, onSubmit }: Props) {
  const t = useText();
  const [wanted, change] = useDraft(filter);
  // Set by a submit that lacks a customer or a product, and makes those fields show their errors.
  const [isTried, setTried] = useState(false);
  const [isPicking, setPicking] = useState(false);

  // Until the customers are loaded, the select gets an empty list, and the loading or failed state
  // is shown further down.
  const { data: customers, load } = useLoadedData(customerList);

  // Stops at a missing customer or product and leaves the sheet open with the errors. Otherwise,
  // the flag is cleared first, since this component stays mounted and the next opening would start
  // out with errors enabled. The sheet closes before `onSubmit` starts, so it doesn't wait for the
  // deliveries to load.
  function submit() {
    setTried(true);
    if (!wanted.customer || !wanted.product) return;
    setTried(false);
    onClose();
    void onSubmit(wanted);
  }
  // Gives no error before the first submit. After it, an error goes away as soon as the field has
  // a value.
  const errorOf = (value: unknown) => (isTried ? required(value) : undefined);

  // A new start date goes through `startOn`, which also corrects the end. With a start on 10
  // March, an end on 15 April becomes 31 March, while an end on 31 March stays. The end date can
  // then only be picked from the start up to the last day of that month. Start dates reach from
  // `earliestStart` to the end of the current month. The customer is looked up by id, because the
  // draft holds the whole object and not just the id.
  return (
    <FormSheet
      visible={visible}
      // The input is kept for the next opening.
      closeOnPull
      onClose={onClose}
      title={t('v2.filters.label.filters')}
      submitTitle={t('btn.submitbtn')}
      onSubmit={submit}
      closeTitle={t('btn.close')}
    >
      <View style={styles.dates}>
        <DateField
          label={t('label.fromDate')}
          value={wanted.startDate}
          min={earliestStart()}
          max={firstAndLastDateOfMonth(new Date()).lastDay}
          onChange={(startDate) => change(startOn(wanted, startDate))}
          boxStyle={styles.date}
        />
        <DateField
          label={t('label.toDate')}
          value={wanted.endDate}
          min={wanted.startDate}
          max={firstAndLastDateOfMonth(wanted.startDate).lastDay}
          onChange={(endDate) => change({ endDate })}
          boxStyle={styles.date}
        />
        <QuickDateSelectionMenu callback={change} />
      </View>
      <CustomerSelect
        data={customers ?? []}
        value={wanted.customer?.id}
        onChange={(chosen) => change({ customer: customers?.find(({ id }) => id === chosen) })}
        error={errorOf(wanted.customer)}
      />
      <PickField
        label={t('label.selectProduct')}
        placeholder={t('label.selectProduct')}
        text={wanted.product?.name}
        open={isPicking}
        onPress={() => setPicking(true)}
        error={errorOf(wanted.product)}
      />
      <AppText kind="strong" style={styles.caption}>
        {t('label.shift')}
      </AppText>
      <View style={styles.dates}>
        {SHIFTS.map(({ name, code }) => (
          <CheckBoxInput
            key={code}
            radioBtn
            title={t(`btn.${name}`)}
            checked={wanted.shift === code}
            onPress={() => change({ shift: code })}
            style={styles.date}
          />
        ))}
      </View>
      {!customers && <LoadingOrFailed {...load} />}
      <BulkProductSheet
        visible={isPicking}
        onClose={() => setPicking(false)}
        customerId={wanted.customer?.id}
        onSelect={(product) => change({ product })}
      />
    </FormSheet>
  );
}

const styles = StyleSheet.create({
  dates: { flexDirection: 'row', alignItems: 'flex-end', gap: space.xs },
  date: { flex: 1 },
  caption: { marginTop: space.l },
});

/*
 * One form for several kinds of delivery charge: `chargeType` decides which fields appear and
 * which request is sent. As soon as a customer is known, their current scheme is loaded and
 * written over the form's values. On saving, the field rules run first, then `save` checks the
 * period, and `send` picks the request. A success closes the dialog with `true`, so that the
 * caller knows that something changed.
 */
import { useEffect, useEffectEvent } from 'react';
import { type Control, useForm, useWatch } from 'react-hook-form';
import { StyleSheet } from 'react-native';
import { AppText } from '../../components/AppText';
import { Button } from '../../components/Button';
import { ButtonRow } from '../../components/ButtonRow';
import { Choices } from '../../components/form/Choices';
import { FormDate, RenderFormInputField } from '../../components/form/RenderFormInputField';
import { currencyNumber, required } from '../../components/form/validators';
import { CancelButton } from '../../components/window/CancelButton';
import { Dialog } from '../../components/window/Dialog';
import { useText } from '../../core/i18n';
import { getFutureDate, getPastDate } from '../../core/Lib/dates';
import { showSnackbarMessage } from '../../core/messages';
import type { ActionResult } from '../../core/server/serverCalls';
import { color, radius, space } from '../../core/theme';
import { FormCustomerSelect } from '../CustomerSelect';
import { useActiveCustomers } from '../useActiveCustomers';
import { type ChargeType, DELIVERY_CHARGE_TYPES, schemeFields } from './deliveryCharge';
import {
  addExtraDeliveryCharge,
  customerRecurringChargeDetail,
  schedulePerDeliveryCharge,
  scheduleRecurringDeliveryCharge,
} from './deliveryChargeActions';
import { RecurringPeriod } from './RecurringPeriod';

type Props = {
  visible: boolean;
  /** `isChanged` is true after saving, or if the current scheme failed to load. */
  onClose: (isChanged?: boolean) => void;
  /**
   * May be left out if the user chooses the customer here; no scheme is loaded until then.
   */
  customerId?: number;
  /** Lets the user choose the customer. */
  customerDropDownShow?: boolean;
};

export type ChargeFields = {
  customerId?: number;
  /**
   * The text as typed, passed on to the requests without conversion to a number.
   */
  amount: string;
  /**
   * Undefined until the user picks a type or a loaded scheme sets one.
   */
  chargeType?: ChargeType;
  date: Date;
  /**
   * This and `endOfMonth` count only for the type 'recurring', which needs at least one of them.
   * Both may be true.
   */
  midOfMonth: boolean;
  endOfMonth: boolean;
};

/** Charges a customer for delivery: once, with each delivery, or every month. */
export function AddDeliveryCharge({ visible, onClose, customerId, customerDropDownShow = false }: Props) {
  const t = useText();
  // The defaults are taken when the form is created, so a `customerId` that changes later does not
  // reach the form. `chargeType` has no default, and no choice is marked at first.
  const { control, handleSubmit, setValue } = useForm<ChargeFields>({
    defaultValues: {
      customerId,
      amount: '',
      date: new Date(),
      midOfMonth: false,
      endOfMonth: false,
    },
  });
  // Watches just these two fields, so typing an amount does not render the whole dialog again
  // through this subscription.
  const [chargeType, chosenId] = useWatch({ control, name: ['chargeType', 'customerId'] });

  // An effect event sees the latest `onClose` without being a dependency of the effect. As a
  // dependency, a new `onClose` function from the parent would load the scheme again and overwrite
  // what the user has typed.
  const loadScheme = useEffectEvent(async (id: number) => {
    const { scheme, isCancelReq } = await customerRecurringChargeDetail({ customerId: id });
    // The dialog was closed and opened again, and the new form loads the scheme.
    if (isCancelReq) return;
    // Without the scheme the form could not show what is already set for the customer, so it
    // closes.
    if (!scheme) return onClose(true);
    // The keys from `schemeFields` must be field names of this form; the cast keeps the compiler
    // from checking that. Values are set directly and not through `chooseType`, which could clear
    // the loaded period.
    for (const [name, value] of Object.entries(schemeFields(scheme))) setValue(name as keyof ChargeFields, value);
  });
  useEffect(() => {
    // Runs at the start for a given customer and again whenever another one is chosen.
    if (chosenId !== undefined) void loadScheme(chosenId);
  }, [chosenId]);

  // Leaving 'recurring' clears both periods, while the amount stays. After ticking the middle of
  // the month, then choosing 'perDelivery' and 'recurring' again, no period is ticked.
  function chooseType(type: ChargeType) {
    setValue('chargeType', type);
    if (type === 'recurring') return;
    setValue('midOfMonth', false);
    setValue('endOfMonth', false);
  }

  async function save(fields: ChargeFields) {
    // Checked here because the rule spans two fields: either one is enough, and with neither
    // nothing is sent.
    if (fields.chargeType === 'recurring' && !fields.midOfMonth && !fields.endOfMonth)
      return showSnackbarMessage({ message: 'Please choose recurring period', isError: true });
    // After a failure the dialog stays open with the user's input.
    if (!(await send(fields)).success) return;
    const isOnce = fields.chargeType === 'oneTimeOnly';
    // The message for a single charge contains the amount. The other types share one message,
    // including 'noCharges'.
    const message = isOnce ? t('message.addExtraDeliveryCharge', { amount: fields.amount }) : t('message.scheduledDeliveryCharge');
    showSnackbarMessage({ message, delay: 200 });
    onClose(true);
  }

  // The handlers that close the dialog call `onClose` without arguments, so that nothing passed by
  // a press is taken for `isChanged`.
  return (
    <Dialog visible={visible} onClose={() => onClose()} hasCross title={t('label.addDeliveryCharge')}>
      <AppText style={styles.note}>{t('label.addDeliveryChrNote')}</AppText>
      {customerDropDownShow && <CustomerField control={control} />}
      {chargeType !== 'noCharges' && (
        <RenderFormInputField
          control={control}
          name="amount"
          label={t('label.enterAmount')}
          placeholder={t('label.enterAmount')}
          rules={[required, currencyNumber]}
          inputMode="decimal"
          maxLength={10}
        />
      )}
      <AppText kind="strong">Delivery Charge Type:</AppText>
      <Choices
        label="Delivery Charge Type:"
        data={DELIVERY_CHARGE_TYPES.map(({ id, title }) => ({ id, name: t(title) }))}
        value={chargeType}
        onChange={chooseType}
      />
      {chargeType === 'oneTimeOnly' && (
        <FormDate control={control} name="date" label={t('label.date')} rules={[required]} min={getPastDate(180)} max={getFutureDate(30)} />
      )}
      {chargeType === 'recurring' && <RecurringPeriod control={control} setValue={setValue} />}
      <ButtonRow>
        <CancelButton title={t('btn.close')} onPress={() => onClose()} />
        <Button title={t('btn.save')} onPress={handleSubmit(save)} />
      </ButtonRow>
    </Dialog>
  );
}

/** A component of its own, so that the customers load only if the dialog has this field. */
const CustomerField = ({ control }: { control: Control<ChargeFields> }) => (
  <FormCustomerSelect control={control} name="customerId" data={useActiveCustomers()} />
);

/** Fails without a customer or a type. */
async function send({ customerId, chargeType, amount, date, midOfMonth, endOfMonth }: ChargeFields): Promise<ActionResult> {
  if (customerId === undefined) return { success: false };
  switch (chargeType) {
    case 'oneTimeOnly':
      return addExtraDeliveryCharge({ customerId, amount, orderDate: date });
    case 'perDelivery':
      return schedulePerDeliveryCharge({ customerId, perDeliveryCharge: amount });
    case 'noCharges':
      // The same request as for 'perDelivery', with `null` for the amount. Any amount still in the
      // form is not sent.
      return schedulePerDeliveryCharge({ customerId, perDeliveryCharge: null });
    case 'recurring': {
      // Both periods go into one request: with both ticked and an amount of '100' this is `{
      // mid_of_month: true, end_of_month: true, amount: '100' }`.
      const deliveryChargeRecurring = { mid_of_month: midOfMonth, end_of_month: endOfMonth, amount };
      return scheduleRecurringDeliveryCharge({ customerId, deliveryChargeRecurring });
    }
    // Reached while no type has been chosen; `save` then stops without closing the dialog.
    default:
      return { success: false };
  }
}

const styles = StyleSheet.create({
  note: { padding: space.s, borderRadius: radius.card, backgroundColor: color.brandMist },
});

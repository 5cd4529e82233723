/*
 * Records a return of bottles in a form that opens with one customer's balances. The chosen
 * customer and product drive a request for the current balance, which is shown above the quantity.
 * Customers and products come from the store, and are loaded here if either list is empty. After
 * saving, the customer's new balances from the service go to the parent, and then the form closes.
 */
import { useEffect, useEffectEvent, useState } from 'react';
import { useForm, useWatch } from 'react-hook-form';
import { StyleSheet } from 'react-native';
import { AppText } from '../../components/AppText';
import { FormSheet } from '../../components/form/FormSheet';
import { FormDate, FormSelect, RenderFormInputField } from '../../components/form/RenderFormInputField';
import { tellErrors } from '../../components/form/tellErrors';
import { integerNumber, required } from '../../components/form/validators';
import { LoadingOrFailed } from '../../components/list/NotLoaded';
import { useLoad } from '../../components/list/useLoad';
import { useText } from '../../core/i18n';
import { dateHFormat } from '../../core/Lib/dates';
import { showToast } from '../../core/messages';
import type { MilkmanProduct } from '../../core/slices/milkmanDairyItems';
import { store, useAppSelector } from '../../core/store';
import { color, radius, space } from '../../core/theme';
import { FormCustomerSelect } from '../../customers/CustomerSelect';
import { getCustomersActions } from '../../customers/customerActions';
import { getMilkmanDairyItems } from '../../products/productActions';
import { type BottleBalance, getBalanceBottle, receiveBottle } from './bottleActions';
import { proposedProduct } from './receipt';

type Props = {
  /** The balances of the customer for whom the form was opened. */
  held: BottleBalance[];
  visible: boolean;
  onClose: () => void;
  /** Receives the customer's new balances. */
  onReceived: (held: BottleBalance[]) => void;
};

/**
 * Products without returnable empties are neither offered nor proposed.
 */
const returnable = (products: MilkmanProduct[]) => products.filter((product) => product.empty_returnable);

/** Records the empty bottles of one product that a customer returns. */
export function ReturnBottleModal({ held, visible, onClose, onReceived }: Props) {
  const t = useText();
  const known = useAppSelector((state) => state.customers.customers);
  const items = useAppSelector((state) => state.milkmanDairyItems.milkmanDairyItems);
  const products = returnable(items);
  // Fixed on the first render, so the proposed date and the latest allowed date stay the same
  // moment, even if the form is open past midnight.
  const [today] = useState(() => new Date());
  // The form reads these defaults once. If the store has no products yet, there are none to
  // propose from here, and the load below sets the product later.
  const { control, formState, handleSubmit, setValue } = useForm({
    defaultValues: {
      date: today,
      customerId: held[0]?.buyer_customer_id,
      productId: proposedProduct(held, products),
      qty: '',
    },
  });
  const [customerId, productId] = useWatch({ control, name: ['customerId', 'productId'] });
  // Undefined before the first answer and after one without a balance; the form then shows no
  // number.
  const [balance, setBalance] = useState<number>();
  const [isLoading, setLoading] = useState(false);

  // Called from an effect that depends on the two ids alone. As an effect event, it does not have
  // to be one of the dependencies.
  const loadBalance = useEffectEvent(async (ids: { customerId: number; productId: number }) => {
    setLoading(true);
    const result = await getBalanceBottle(ids);
    // A newer request has cancelled this one, and is still loading.
    if (result.isCancelReq) return;
    setLoading(false);
    // After a failure, this clears the balance of the previous choice.
    setBalance(result.balance);
  });
  // Runs for the proposed pair on opening and again after each change of customer or product.
  // Without a product nothing is requested. The old balance then stays in the state, but the form
  // hides it because it shows a number just for a chosen product.
  useEffect(() => {
    if (customerId && productId) void loadBalance({ customerId, productId });
  }, [customerId, productId]);

  // Calculated from the store on each render, so it turns false as soon as both lists have
  // entries. If a list is really empty it stays true, and the loader is hidden by the status
  // 'ready' instead.
  const isMissing = known.length === 0 || items.length === 0;
  const load = useLoad(async () => {
    const [customersLoad, itemsLoad] = await Promise.all([getCustomersActions(), getMilkmanDairyItems(true)]);
    // Reads the store directly, because the products of this render are from before the load.
    if (!productId) setValue('productId', proposedProduct(held, returnable(store.getState().milkmanDairyItems.milkmanDairyItems)));
    // A failure of the customers is reported first; otherwise the result of the products decides.
    return customersLoad.success ? itemsLoad : customersLoad;
  }, isMissing);
  // Adds the customer of the form, so that their name shows while the others load.
  const preset = held.slice(0, 1).map(({ buyer_customer_id: id, name }) => ({ id, name }));
  // A customer who is already in the store is not added a second time. If the form was opened
  // without balances, preset is empty and the list contains just the known customers.
  const customers = known.some(({ id }) => id === preset[0]?.id) ? known : [...preset, ...known];

  const save = handleSubmit(async ({ date, qty, ...ids }) => {
    // The product field has no rule of its own, and its first option has the id null, so a missing
    // choice is caught here.
    if (!ids.productId || !ids.customerId) return showToast(t('message.validationSelectAProduct'));
    const { bottleBalance } = await receiveBottle({
      qty,
      date: dateHFormat(date),
      productId: ids.productId,
      customerId: ids.customerId,
    });
    // Without new balances the form stays open and keeps what was entered.
    if (!bottleBalance) return;
    showToast(t('message.bottleReceived'));
    // The parent takes the new balances before the form closes.
    onReceived(bottleBalance);
    onClose();
  }, tellErrors(formState));

  return (
    <FormSheet
      visible={visible}
      height={0.75}
      onClose={onClose}
      title={t('label.returnEmptyBottle')}
      submitTitle={t('btn.save')}
      onSubmit={save}
    >
      <FormDate control={control} name="date" label={t('label.date')} max={today} rules={[required]} boxStyle={styles.first} />
      <FormCustomerSelect control={control} name="customerId" data={customers} />
      <FormSelect
        control={control}
        name="productId"
        label={t('label.product')}
        placeholder={t('label.selectAProduct')}
        title={t('label.selectAProduct')}
        data={[{ id: null, name: t('label.selectAProduct') }, ...products.map(({ id, product_name }) => ({ id, name: product_name }))]}
      />
      <AppText align="center" style={styles.balance}>
        {t('label.balanceBottle')}: <AppText kind="strong">{isLoading ? 'Loading...' : productId && balance}</AppText>
      </AppText>
      <RenderFormInputField
        control={control}
        name="qty"
        label={t('label.returnEmptyBottle')}
        placeholder={t('label.returnEmptyBottle')}
        rules={[required, integerNumber]}
        inputMode="decimal"
      />
      {isMissing && load.status !== 'ready' && <LoadingOrFailed {...load} />}
    </FormSheet>
  );
}

const styles = StyleSheet.create({
  first: { marginTop: space.xs },
  balance: {
    marginTop: space.m,
    padding: space.s,
    borderWidth: 1,
    borderStyle: 'dashed',
    borderRadius: radius.control,
    borderColor: color.inkSoft,
  },
});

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
import { getCustomersActions } from '../../customers/customerActions';
import { FormCustomerSelect } from '../../customers/FormCustomerSelect';
import { getMilkmanDairyItems } from '../../products/productActions';
import { type BottleBalance, getBalanceBottle, receiveBottle } from './bottleActions';
import { proposedProduct } from './receipt';

type Props = {
  /** What the customer holds for whom it was opened. */
  held: BottleBalance[];
  visible: boolean;
  onClose: () => void;
  /** Gets what the customer holds now. */
  onReceived: (held: BottleBalance[]) => void;
};

const returnable = (products: MilkmanProduct[]) => products.filter((product) => product.empty_returnable);

/** Takes back one customer's empty bottles of one product. It is made anew with each opening. */
export function ReturnBottleModal({ held, visible, onClose, onReceived }: Props) {
  const t = useText();
  const known = useAppSelector((state) => state.customers.customers);
  const items = useAppSelector((state) => state.milkmanDairyItems.milkmanDairyItems);
  const products = returnable(items);
  const [today] = useState(() => new Date());
  const { control, formState, handleSubmit, setValue } = useForm({
    defaultValues: {
      date: today,
      customerId: held[0]?.buyer_customer_id,
      productId: proposedProduct(held, products),
      qty: '',
    },
  });
  const [customerId, productId] = useWatch({ control, name: ['customerId', 'productId'] });
  const [balance, setBalance] = useState<number>();
  const [isLoading, setLoading] = useState(false);

  const loadBalance = useEffectEvent(async (whose: { customerId: number; productId: number }) => {
    setLoading(true);
    const answer = await getBalanceBottle(whose);
    // A newer choice has asked again, and is still waiting.
    if (answer.isCancelReq) return;
    setLoading(false);
    // That of the choice before is gone also when this one's did not come.
    setBalance(answer.balance);
  });
  useEffect(() => {
    if (customerId && productId) void loadBalance({ customerId, productId });
  }, [customerId, productId]);

  const isMissing = known.length === 0 || items.length === 0;
  const load = useLoad(async () => {
    const [customersLoad, itemsLoad] = await Promise.all([getCustomersActions(), getMilkmanDairyItems(true)]);
    if (!productId) setValue('productId', proposedProduct(held, returnable(store.getState().milkmanDairyItems.milkmanDairyItems)));
    return customersLoad.success ? itemsLoad : customersLoad;
  }, isMissing);
  // Whose bottles these are stands there at once, also while the others are on their way.
  const asked = held.slice(0, 1).map(({ buyer_customer_id: id, name }) => ({ id, name }));
  const customers = known.some(({ id }) => id === asked[0]?.id) ? known : [...asked, ...known];

  const save = handleSubmit(async ({ date, qty, ...whose }) => {
    if (!whose.productId || !whose.customerId) return showToast(t('message.validationSelectAProduct'));
    const { bottleBalance } = await receiveBottle({
      qty,
      date: dateHFormat(date),
      productId: whose.productId,
      customerId: whose.customerId,
    });
    if (!bottleBalance) return;
    showToast(t('message.bottleReceived'));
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
        maxLength={6}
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

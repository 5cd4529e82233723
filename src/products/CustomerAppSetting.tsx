/*
 * Edits the product fields that control what customers may do in their app. The checkboxes write
 * straight into the product form through setValue, and useWatch renders the section again with the
 * new values. Two groups of cut-offs, for orders and for subscriptions, appear only while they
 * apply. Switching a group off also clears its fields, so that hidden cut-offs aren't saved with
 * the product.
 */
import { useState } from 'react';
import { type Control, type UseFormSetValue, useWatch } from 'react-hook-form';
import { StyleSheet, View } from 'react-native';
import { AppText } from '../components/AppText';
import { CheckBoxInput } from '../components/form/CheckBoxInput';
import { useText } from '../core/i18n';
import type { MilkmanProduct } from '../core/slices/milkmanDairyItems';
import { color, space } from '../core/theme';
import { CutOffField } from './CutOffField';
import { type CutOff, NO_CUT_OFF, ORDER_CUT_OFFS, type ProductFields, SUBSCRIPTION_CUT_OFFS } from './product';

/**
 * The control and setValue must come from the same form, since one is used to read the fields and
 * the other to write them.
 */
type Props = { control: Control<ProductFields>; setValue: UseFormSetValue<ProductFields>; product?: MilkmanProduct };

/** Sets whether customers can see, order and subscribe to the product in their app, and until when. */
export function CustomerAppSetting({ control, setValue, product }: Props) {
  const t = useText();
  const [isPublic, canSubscribe, canChange] = useWatch({ control, name: ['is_public', 'cust_can_subscribe', 'cust_can_chg_subscribe'] });
  // This is local state and not a form field. It starts ticked if the product has a morning or an
  // evening time; for a new product it starts unticked.
  const [hasOrderCutOffs, setOrderCutOffs] = useState(Boolean(product?.m_cut_off_time || product?.e_cut_off_time));

  // Resets day and time together, because a cut-off without a day has no time.
  function clear(cutOffs: readonly CutOff[]) {
    for (const cutOff of cutOffs) {
      setValue(`${cutOff}_day`, NO_CUT_OFF);
      setValue(`${cutOff}_time`, '');
    }
  }
  const cutOffField = (cutOff: CutOff, title: string) => <CutOffField {...{ control, setValue, product, cutOff, title }} />;

  return (
    <View>
      <AppText kind="title" style={styles.heading}>
        {t('tabs.cusAppSetting')}
      </AppText>
      <CheckBoxInput title={t('label.isPublic')} checked={isPublic} onPress={() => setValue('is_public', !isPublic)} />
      <View style={styles.divider} />
      <CheckBoxInput
        title={t('label.addScheduleForOrderProduct')}
        checked={hasOrderCutOffs}
        onPress={() => {
          // The value is still the one from before the press, so true means that the user is
          // switching the schedule off. Switching it on writes nothing until a day is chosen.
          if (hasOrderCutOffs) clear(ORDER_CUT_OFFS);
          setOrderCutOffs(!hasOrderCutOffs);
        }}
      />
      {hasOrderCutOffs && (
        <>
          {cutOffField('m_cut_off', t('label.morning'))}
          {cutOffField('e_cut_off', t('label.evening'))}
        </>
      )}
      <View style={styles.divider} />
      <CheckBoxInput
        title={t('label.canCustomersSubscribeTo')}
        checked={canSubscribe ?? false}
        onPress={() => {
          setValue('cust_can_subscribe', !canSubscribe);
          // Both subscription boxes share these cut-offs, so they are cleared only when the second
          // box goes off too. If canSubscribe is true and canChange is false, this press leaves
          // both off and clears them. If canChange is true, the fields stay visible and keep their
          // values.
          if (canSubscribe && !canChange) clear(SUBSCRIPTION_CUT_OFFS);
        }}
      />
      <CheckBoxInput
        title={t('label.canCustomersChangeTheSub')}
        checked={canChange ?? false}
        onPress={() => {
          setValue('cust_can_chg_subscribe', !canChange);
          // The same rule from the other side: canChange holds the value before the press, and the
          // cut-offs stay as long as customers can subscribe.
          if (canChange && !canSubscribe) clear(SUBSCRIPTION_CUT_OFFS);
        }}
      />
      {(canSubscribe || canChange) && (
        <>
          {cutOffField('m_subs_cut_off', t('label.morningCutOffTime'))}
          {cutOffField('e_subs_cut_off', t('label.eveningCutOffTime'))}
          <AppText kind="note" tone="inkSoft" style={styles.note}>
            {t('label.anyChangeInProductSubscription')}
          </AppText>
        </>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  heading: { marginTop: space.l },
  divider: { height: 1, marginVertical: space.xs, backgroundColor: color.hair },
  note: { marginTop: space.s },
});

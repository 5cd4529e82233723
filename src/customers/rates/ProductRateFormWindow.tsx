/*
 * Lets the user pick a product, choose between a difference and a fixed price, enter the amount,
 * and see what the customer would then pay. The entered values live in `draft`, from which the
 * lower limit and the resulting price are computed at each render. `edited` remembers the
 * `selected` that the draft was filled from, so a change of that prop refills the form. `save`
 * sends the draft, hands the service's rate to `onSaved`, then resets and closes. The product can
 * be picked only for a new rate.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { AppText } from '../../components/AppText';
import { Button } from '../../components/Button';
import { SheetButtons } from '../../components/ButtonRow';
import { Choices } from '../../components/form/Choices';
import { PickField } from '../../components/form/Field';
import { NumericInput } from '../../components/form/NumericInput';
import { CancelButton } from '../../components/window/CancelButton';
import { Sheet } from '../../components/window/Sheet';
import { textOf, useText } from '../../core/i18n';
import { money } from '../../core/Lib/numbers';
import { showSnackbarMessage } from '../../core/messages';
import { navigate } from '../../core/navigation';
import type { MilkmanProduct } from '../../core/slices/milkmanDairyItems';
import { color, space } from '../../core/theme';
import { ProductListWindow } from '../../products/ProductListWindow';
import { blankRate, draftOf, initialRate, lowestRate, type ProductRate, type RateType, rateTypes, sellingRate } from './rate';
import { saveProductRate } from './rateActions';

type Props = {
  visible: boolean;
  onClose: () => void;
  customerId: number;
  /** The rate to edit. Without one, the form creates a rate. */
  selected?: ProductRate;
  onSaved: (rate: ProductRate) => void;
};

/** Sets what a customer pays for a product. Unless the user presses "Close", an unsaved new rate is kept for the next opening. */
export function ProductRateFormWindow({ visible, onClose, customerId, selected, onSaved }: Props) {
  const t = useText();
  const [draft, setDraft] = useState(blankRate);
  const [edited, setEdited] = useState(selected);
  // Holds back the error on the product field until the first attempt to save.
  const [isTried, setTried] = useState(false);
  const [isSaving, setSaving] = useState(false);
  const [isPicking, setPicking] = useState(false);
  // Setting state while rendering makes React render again before it shows anything, so the
  // previous rate does not flash up. Without `setEdited` the condition would stay true and the
  // rendering would loop. The comparison is by identity: closing an existing rate turns `selected`
  // into undefined, so its unsaved changes are gone at the next opening.
  if (edited !== selected) {
    setEdited(selected);
    reset(selected);
  }
  const { productId, productName, originalPrice, rateType, newRate } = draft;
  const { label, note } = rateTypes[rateType];

  // Must stay a function declaration, because the code above calls it before this line is reached.
  function reset(rate?: ProductRate) {
    setDraft(rate ? draftOf(rate) : blankRate);
    setTried(false);
  }
  // Clears the draft as well as closing. For a new rate `selected` stays undefined, so `onClose`
  // alone would leave the form filled.
  const end = () => {
    reset();
    onClose();
  };
  // Drops the entered amount, because it means something else under the other type: a difference
  // of -2 would become a negative price. With a product at 50, switching to `fr` gives '50', and
  // back to `vr` gives '0'.
  const chooseType = (type: RateType) => setDraft({ ...draft, rateType: type, newRate: initialRate(type, originalPrice) });
  // Keeps the chosen rate type but restarts the amount, since one entered for another product need
  // not suit this price.
  const chooseProduct = ({ id, product_name, price }: MilkmanProduct) =>
    setDraft({ rateType, productId: id, productName: product_name, originalPrice: price, newRate: initialRate(rateType, price) });

  async function save() {
    setTried(true);
    // Nothing is sent without a product; `isTried` now lets the field show its error.
    if (productId === undefined) return;
    setSaving(true);
    const { rate, message } = await saveProductRate(selected?.id, { customerId, productId, rateType, newRate });
    setSaving(false);
    // After a failure the form stays open with its draft, so the user can try again.
    if (!rate) return;
    onSaved(rate);
    end();
    showSnackbarMessage({ message, delay: 200 });
  }

  // While saving, neither the sheet nor its "Close" button may close the form: `save` finishes
  // with `end`, which would clear whatever the form held by then.
  return (
    <>
      <Sheet
        visible={visible}
        onClose={() => !isSaving && onClose()}
        title={t('v2.setCusProductRate.setSpecialRateOfProduct')}
        height={0.8}
        // A tap beside the sheet must not lose the changes to an existing rate.
        closeOnTap={selected === undefined}
        closeOnPull
        footer={
          <SheetButtons>
            <CancelButton title={t('btn.close')} disabled={isSaving} onPress={end} />
            <Button title={t('btn.save')} busyTitle={t('btn.submitting')} loading={isSaving} onPress={save} />
          </SheetButtons>
        }
      >
        <PickField
          label={t('label.productName')}
          placeholder={t('label.productName')}
          text={productName}
          required
          disabled={selected !== undefined}
          error={isTried && productId === undefined ? t('validation.required') : undefined}
          onPress={() => setPicking(true)}
        />
        {originalPrice !== undefined && (
          <AppText kind="note" tone="inkSoft" style={styles.gap}>
            {t('v2.setCusProductRate.productRate')}: {money(originalPrice)}
          </AppText>
        )}
        <AppText style={styles.gap}>{t('v2.setCusProductRate.productRateType')} :</AppText>
        <Choices
          label={t('v2.setCusProductRate.productRateType')}
          data={(['vr', 'fr'] as const).map((id) => ({ id, name: t(rateTypes[id].title) }))}
          value={rateType}
          onChange={chooseType}
        />
        <AppText kind="strong" style={styles.gap}>
          {t(label)}
        </AppText>
        <NumericInput
          label={t(label)}
          value={newRate}
          min={lowestRate(draft)}
          step={0.5}
          onChange={(rate) => setDraft({ ...draft, newRate: rate })}
        />
        <AppText kind="note" tone="inkSoft" style={styles.gap}>
          {t(note, { amount: newRate })}
        </AppText>
        <View style={styles.total}>
          <AppText style={styles.one}>{t('v2.setCusProductRate.newSellingRateLabel')}:</AppText>
          <AppText kind="amount">{money(sellingRate(draft))}</AppText>
        </View>
      </Sheet>
      <ProductListWindow
        visible={isPicking}
        onClose={() => setPicking(false)}
        subtitle={({ product_category_name, price, unit }) =>
          `${product_category_name ? `${product_category_name} ` : ''}(${money(price)}/${textOf('sUnit', unit)})`
        }
        onPick={chooseProduct}
        onAdd={() => navigate('myProducts')}
        onFailed={() => setPicking(false)}
      />
    </>
  );
}

const styles = StyleSheet.create({
  one: { flex: 1 },
  gap: { marginVertical: space.s },
  total: {
    paddingTop: space.s,
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.s,
    borderTopWidth: 1,
    borderColor: color.hair,
  },
});

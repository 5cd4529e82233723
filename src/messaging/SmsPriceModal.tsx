/*
 * Lists the SMS packs in a sheet and starts an online payment for the one that the user picks.
 * `useList` runs the loader and supplies the rows, and each row's button waits for the payment
 * attempt before its outcome goes to `onPaid`. The sheet doesn't close itself after a payment, so
 * the parent decides what follows.
 */
import { StyleSheet, View } from 'react-native';
import { AppText } from '../components/AppText';
import { Button } from '../components/Button';
import { Icon } from '../components/Icon';
import { List } from '../components/list/List';
import { CardLoader } from '../components/list/Placeholders';
import { useList } from '../components/list/useList';
import { Sheet } from '../components/window/Sheet';
import { useText } from '../core/i18n';
import { type PaymentOutcome, startPGTransaction } from '../core/onlinePayment';
import { useBrandDark } from '../core/side';
import { color, radius, shadow, space } from '../core/theme';
import { getSmsPlans, type SmsPlan } from './smsActions';

type Props = {
  visible: boolean;
  /**
   * Called when the user closes the sheet, but also when the first load fails. That can happen
   * while `visible` is still false, so it must do no harm then.
   */
  onClose: () => void;
  /** Called after each attempt, even if nothing was paid. `outcome` tells the result. */
  onPaid: (outcome: PaymentOutcome) => void;
};

/** The SMS packs on sale. They load together with the screen that contains this sheet. */
export function SmsPriceModal({ visible, onClose, onPaid }: Props) {
  const t = useText();
  // The plans come in one answer without pages, so the first argument is ignored. `List` reads
  // `rows`, which is why `sms_plans` is renamed on success.
  const list = useList<SmsPlan>(async (_, isBGCall) => {
    const result = await getSmsPlans();
    if (result.success) return { success: true, rows: result.data.sms_plans };
    // Only the first load closes the sheet. Automatic retries may fail many times.
    if (!isBGCall) onClose();
    // The failure is passed on so that `useList` doesn't take it for an empty list.
    return result;
  });

  // A purchase sends only the type and the plan's id, not the price shown in the row.
  return (
    <Sheet visible={visible} plain onClose={onClose} title={t('label.smsPrices').trim()} hasCross height={0.95}>
      <List
        list={list}
        data={list.rows}
        keyExtractor={({ id }) => String(id)}
        renderItem={(plan) => (
          <SMSPriceRow plan={plan} onBuy={async () => onPaid(await startPGTransaction({ type: 'sms', id: plan.id }))} />
        )}
        waiting={<CardLoader iRow={3} />}
        empty={<View />}
      />
    </Sheet>
  );
}

/**
 * Shows one pack. `total` appears as the service sent it and is not calculated from `price` and
 * `gst`.
 */
function SMSPriceRow({ plan, onBuy }: { plan: SmsPlan; onBuy: () => Promise<void> }) {
  const t = useText();
  const { sms, price, validity, gst, total } = plan;
  const tint = useBrandDark();
  // Each text also serves as the React key below, so the three must differ. With a validity of 30,
  // a GST of 18 and a total of 118, they start with '30', start with '18%' and end with '118'.
  const lines = [`${validity} ${t('label.daysValidity')}`, `${gst}% ${t('label.gstApplicable')}`, `${t('label.totalPriceRs')} ${total}`];
  return (
    <View role="group" aria-label={`${sms} ${t('label.sms')}`} style={styles.card}>
      <View style={styles.head}>
        <AppText kind="title" align="center">
          {sms} {t('label.sms')}
        </AppText>
        <AppText kind="title" align="center">
          {t('label.rs')} {price}
        </AppText>
      </View>
      <View style={styles.body}>
        {lines.map((line) => (
          <View key={line} style={styles.line}>
            <Icon name="check-circle" size={20} color={tint} />
            <AppText style={styles.text}>{line}</AppText>
          </View>
        ))}
        <Button title={t('label.buyNow')} onPress={onBuy} style={styles.buy} />
      </View>
    </View>
  );
}

/**
 * The head repeats the card's top radius, because its grey background would otherwise cover the
 * rounded corners.
 */
const styles = StyleSheet.create({
  card: { marginHorizontal: space.m, marginVertical: space.s, borderRadius: radius.card, backgroundColor: color.white, ...shadow.card },
  head: { padding: space.s, borderTopLeftRadius: radius.card, borderTopRightRadius: radius.card, backgroundColor: '#F4F4F4' },
  body: { padding: space.m, gap: space.s },
  line: { flexDirection: 'row', alignItems: 'center', gap: space.s },
  text: { flex: 1 },
  buy: { marginTop: space.xs, alignSelf: 'center' },
});

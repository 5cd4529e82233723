/*
 * Lets the owner answer an order by picking one of two statuses in a sheet. Confirming sends the
 * change at once, while declining first opens a dialog for the reason; both paths end in `change`.
 * On success the updated order goes to the parent and the sheet closes, and on failure the sheet
 * stays open with the error shown.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { AppText } from '../../components/AppText';
import { Press } from '../../components/Press';
import { StatusDisc } from '../../components/StatusDisc';
import { ConfirmDialog } from '../../components/window/ConfirmDialog';
import { Sheet } from '../../components/window/Sheet';
import { useText } from '../../core/i18n';
import { showSnackbarMessage } from '../../core/messages';
import { color, radius, ruledRow, space } from '../../core/theme';
import type { WholeOrder } from './order';
import { updateOnetimeOrderStatus } from './orderActions';

/** The texts are English in every language. */
const statuses = [
  { value: 'confirmed', subTitle: 'Order is accepted to deliver', icon: 'check-bold', tint: color.estore },
  { value: 'declined', subTitle: 'Sorry, Order is rejected to deliver', icon: 'close-thick', tint: color.danger },
];

/**
 * `onChange` gets the whole order as the service returned it, not the old one with a patched
 * status.
 */
type Props = { visible: boolean; onClose: () => void; order: WholeOrder; onChange: (order: WholeOrder) => void };

/** Confirms or declines an order. Declining requires a reason. */
export function OrderStatusWindow({ visible, onClose, order, onChange }: Props) {
  const t = useText();
  // Kept apart from `visible`, because the dialog is a sibling of the sheet and opens while the
  // sheet is still there.
  const [isDeclining, setDeclining] = useState(false);

  // `message` is the reason for declining and stays undefined when confirming.
  async function change(status: string, message?: string) {
    const result = await updateOnetimeOrderStatus({ estoreOnetimeOrderId: order.id, status, message });
    // Returning here skips `onClose`, so the owner can pick again after a failure. The message is
    // marked infinite, unlike the one for success.
    if (!result.success) return showSnackbarMessage({ message: result.message, isError: true, isInfinite: true, delay: 500 });
    onChange(result.estoreOnetimeOrderShow);
    onClose();
    showSnackbarMessage({ message: t('message.recordUpdated'), delay: 500 });
  }

  return (
    <>
      <Sheet visible={visible} onClose={onClose} height={0.5} title={t('estore.label.orderStatusUpdate')} closeTitle={t('btn.close')}>
        <AppText tone="inkSoft" align="center">
          {t('estore.messages.pleaseSelectStatus')}
        </AppText>
        {statuses.map(({ value, subTitle, icon, tint }) => {
          // The status that the order already has is highlighted and can't be pressed. A confirmed
          // order can therefore still be declined, and the other way round; an order with neither
          // status leaves both choices open.
          const isCurrent = value === order.delivery_status;
          return (
            <Press
              key={value}
              accessibilityLabel={value}
              disabled={isCurrent}
              onPress={() => (value === 'declined' ? setDeclining(true) : void change(value))}
              style={[styles.choice, isCurrent && styles.current]}
            >
              <StatusDisc solid family="MaterialCommunityIcons" name={icon} tint={tint} />
              <View style={styles.fill}>
                <AppText kind="title" style={styles.capital}>
                  {value}
                </AppText>
                <AppText tone="inkSoft">{subTitle}</AppText>
              </View>
            </Press>
          );
        })}
      </Sheet>
      <ConfirmDialog
        inputType="inputReturn"
        visible={isDeclining}
        onClose={() => setDeclining(false)}
        title={`${t('estore.label.decline')}?`}
        descriptions={[{ title: t('estore.messages.areYouSureWantToDeclineTo'), isDanger: true }]}
        inputLabel={t('estore.messages.whyDoYouWantToDecline')}
        inputPlaceholder={t('estore.messages.enterYourMessage')}
        onConfirm={({ message }) => {
          // The dialog closes before the request starts, so the sheet is what remains while the
          // answer is awaited. If the request fails, the dialog has to be opened again to decline.
          setDeclining(false);
          void change('declined', message);
        }}
      />
    </>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  capital: { textTransform: 'capitalize' },
  choice: { ...ruledRow, gap: space.m, minHeight: 76, paddingHorizontal: space.s },
  current: { borderRadius: radius.control, backgroundColor: color.hair },
});

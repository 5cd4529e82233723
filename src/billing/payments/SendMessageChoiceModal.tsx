/*
 * Asks for the channel of a receipt and checks that the channel can be used before reporting it.
 * The choice stays inside the dialog until the select button is pressed. If a check fails, onDone
 * is not called and the dialog stays open for another choice. The parent controls the visibility,
 * so it has to close the dialog when onDone is called.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { AppText } from '../../components/AppText';
import { Button } from '../../components/Button';
import { ButtonRow } from '../../components/ButtonRow';
import { CheckRow } from '../../components/form/CheckBoxInput';
import { Icon } from '../../components/Icon';
import { CancelButton } from '../../components/window/CancelButton';
import { Dialog } from '../../components/window/Dialog';
import { useText } from '../../core/i18n';
import { findWhatsApp } from '../../core/Lib/whatsApp';
import { showSnackbarMessage, showToast } from '../../core/messages';
import { navigate } from '../../core/navigation';
import { isDeliveryMode } from '../../core/side';
import type { SendMedium } from '../../core/slices/paymentReceiptType';
import { color, ruledRow, size, space } from '../../core/theme';
import { smsChoices, verifySMSCredit } from './receiptChannels';

type Props = {
  visible: boolean;
  /** Called with the chosen channel, or with null if the user cancels. */
  onDone: (channel: SendMedium | null) => void;
};

/** Lets the user pick the channel that sends a receipt to a customer or seller. */
export function SendMessageChoiceModal({ visible, onDone }: Props) {
  const t = useText();
  const [chosen, setChosen] = useState<SendMedium>('sms');
  // Starts as true so that the warning stays hidden until a check has failed.
  const [hasCredit, setHasCredit] = useState(true);

  async function select() {
    // The credit is looked up for "smsWeb" alone, since the other channels stop at the first
    // condition.
    if (chosen === 'smsWeb' && !(await verifySMSCredit())) {
      const message = t('collection.message.insufficientSMS');
      showToast(message);
      setHasCredit(false);
      // In delivery mode the user gets the warning but no offer to buy credit, and the choice
      // stays as it was.
      if (isDeliveryMode()) return;
      // Falls back to the channel that needs no credit check. This does not pass through the
      // handler of the rows, so the warning remains visible next to the new choice.
      setChosen('sms');
      const buy = () => navigate('smsSettings', { openPriceModal: true });
      return showSnackbarMessage({ message, isError: true, delay: 500, btnText: t('label.buyNow'), onPressCallback: buy });
    }
    // If the app is not found, the dialog stays open with the choice unchanged.
    if (chosen === 'whatsAppBusiness' && !(await findWhatsApp(chosen, 'label.applicationNotInstalled'))) return;
    onDone(chosen);
  }

  // Closing the dialog in any way other than by selecting reports null, which callers take as a
  // cancellation.
  return (
    <Dialog visible={visible} onClose={() => onDone(null)} title={t('label.sendVia')} hasCross>
      <View role="radiogroup" aria-label={t('label.sendVia')}>
        {smsChoices.map(({ sendBy, iconeName, label }) => (
          <CheckRow
            key={sendBy}
            accessibilityRole="radio"
            label={t(`label.${label}`)}
            checked={sendBy === chosen}
            isBoxLast
            onPress={() => {
              setChosen(sendBy);
              // The warning was about the previous attempt, so it goes away with any press on a
              // row, even on the same one.
              setHasCredit(true);
            }}
            style={styles.row}
          >
            <Icon family="Ionicons" name={iconeName} color={color.inkSoft} />
            <AppText style={[styles.name, sendBy === chosen && styles.chosen]}>{t(`label.${label}`)}</AppText>
          </CheckRow>
        ))}
      </View>
      {!hasCredit && (
        <AppText tone="danger" align="center" style={styles.chosen}>
          {t('collection.message.insufficientSMS')}
        </AppText>
      )}
      <ButtonRow>
        <CancelButton onPress={() => onDone(null)} />
        <Button title={t('label.select')} onPress={select} />
      </ButtonRow>
    </Dialog>
  );
}

const styles = StyleSheet.create({
  row: { ...ruledRow, minHeight: size.main, gap: space.m },
  name: { flex: 1 },
  chosen: { fontWeight: '700' },
});

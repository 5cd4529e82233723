/*
 * Ties a checkbox to the window that asks for a channel. The parent owns the channel, and the box
 * is ticked exactly when that is not null.
 */
import { Keyboard } from 'react-native';
import { CheckBoxInput } from '../../components/form/CheckBoxInput';
import { useOpening } from '../../components/window/useOpening';
import { useText } from '../../core/i18n';
import type { SendMedium } from '../../core/slices/paymentReceiptType';
import { space } from '../../core/theme';
import { SendMessageChoiceModal } from './SendMessageChoiceModal';

type Props = { channel: SendMedium | null; onChange: (channel: SendMedium | null) => void };

/** A checkbox to send a receipt. Ticking it asks for the channel. */
export function SendReceiptBox({ channel, onChange }: Props) {
  const t = useText();
  const choice = useOpening();
  const title = t('collection.label.sendReceipt');
  return (
    <>
      <CheckBoxInput
        title={channel ? `${title} (${t(`abbr.${channel}`)})` : title}
        checked={channel !== null}
        onPress={() => {
          Keyboard.dismiss();
          // An unticked box opens the window and stays unticked until a channel is chosen. A box
          // ticked with "sms" is cleared at once, without a window.
          if (channel === null) choice.open();
          onChange(null);
        }}
        style={{ marginTop: space.s }}
      />
      {choice.render(({ visible, onClose }) => (
        <SendMessageChoiceModal
          visible={visible}
          onDone={(chosen) => {
            // Cancelling passes null on, which leaves the box unticked.
            onClose();
            onChange(chosen);
          }}
        />
      ))}
    </>
  );
}

import { useState } from 'react';
import { Keyboard } from 'react-native';
import { CheckBoxInput } from '../../components/CheckBoxInput';
import { useText } from '../../core/i18n';
import type { SendMedium } from '../../core/slices/paymentReceiptType';
import { space } from '../../core/theme';
import { SendMessageChoiceModal } from './SendMessageChoiceModal';

type Props = { channel: SendMedium | null; onChange: (channel: SendMedium | null) => void };

/** Ticking it asks for a way to the customer or seller; unticking forgets it. */
export function SendReceiptBox({ channel, onChange }: Props) {
  const t = useText();
  const [isChoosing, setChoosing] = useState(false);
  return (
    <>
      <CheckBoxInput
        title={channel ? `${t('collection.label.sendReceipt')} (${t(`abbr.${channel}`)})` : t('collection.label.sendReceipt')}
        checked={channel !== null}
        onPress={() => {
          Keyboard.dismiss();
          setChoosing(channel === null);
          onChange(null);
        }}
        style={{ marginTop: space.s }}
      />
      <SendMessageChoiceModal
        visible={isChoosing}
        onDone={(chosen) => {
          setChoosing(false);
          onChange(chosen);
        }}
      />
    </>
  );
}

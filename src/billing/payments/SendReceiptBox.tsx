import { useState } from 'react';
import { Keyboard } from 'react-native';
import { CheckBoxInput } from '../../components/CheckBoxInput';
import { useText } from '../../core/i18n';
import { useAppSelector } from '../../core/store';
import { space } from '../../core/theme';
import { setPaymentReceiptType } from './paymentActions';
import { SendMessageChoiceModal } from './SendMessageChoiceModal';

/** Ticking it asks for a way to the customer, which stays for the next payments; unticking forgets it. */
export function SendReceiptBox() {
  const t = useText();
  const channel = useAppSelector((state) => state.paymentReceiptType.sendMedium);
  const [isChoosing, setChoosing] = useState(false);
  return (
    <>
      <CheckBoxInput
        title={channel ? `${t('collection.label.sendReceipt')} (${t(`abbr.${channel}`)})` : t('collection.label.sendReceipt')}
        checked={channel !== null}
        onPress={() => {
          Keyboard.dismiss();
          setChoosing(channel === null);
          setPaymentReceiptType(null);
        }}
        style={{ marginTop: space.s }}
      />
      <SendMessageChoiceModal
        visible={isChoosing}
        onDone={(chosen) => {
          setChoosing(false);
          setPaymentReceiptType(chosen);
        }}
      />
    </>
  );
}

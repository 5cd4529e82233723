import { useState } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import { AppText } from '../components/AppText';
import { Button } from '../components/Button';
import { Press } from '../components/Press';
import { useText } from '../core/i18n';
import { size, space } from '../core/theme';
import { ReceivePaymentModal, type ReceivePaymentProps } from './ReceivePaymentModal';

type Props = ReceivePaymentProps & {
  /** A small button, as on cards with several; else a link. */
  isBtn?: boolean;
  btnStyle?: StyleProp<ViewStyle>;
};

/** Opens the form for a payment. */
export function ReceivePayment({ isBtn = false, btnStyle, ...payment }: Props) {
  const t = useText();
  const [isOpen, setOpen] = useState(false);
  const open = () => setOpen(true);
  return (
    <>
      {isBtn ? (
        <Button small look="plain" title={t('btn.receiveCash')} onPress={open} style={btnStyle} />
      ) : (
        <Press
          accessibilityLabel={t('btn.receiveCash')}
          onPress={open}
          hitSlop={{ left: space.s, right: space.l }}
          style={{ minHeight: size.touch, justifyContent: 'center' }}
        >
          <AppText tone="brandDark" style={{ fontWeight: '700' }}>
            {t('btn.receiveCash')}
          </AppText>
        </Press>
      )}
      {isOpen && <ReceivePaymentModal {...payment} onClose={() => setOpen(false)} />}
    </>
  );
}

import { useState } from 'react';
import { AppText } from '../components/AppText';
import { Press } from '../components/Press';
import { useText } from '../core/i18n';
import { size, space } from '../core/theme';
import { ReceivePaymentModal, type ReceivePaymentProps } from './ReceivePaymentModal';

/** A link that opens the form for a payment. Where a button or a menu opens it, that one holds the form itself. */
export function ReceivePayment(props: ReceivePaymentProps) {
  const t = useText();
  const [isOpen, setOpen] = useState(false);
  return (
    <>
      <Press
        accessibilityLabel={t('btn.receiveCash')}
        onPress={() => setOpen(true)}
        hitSlop={{ left: space.s, right: space.l }}
        style={{ minHeight: size.touch, justifyContent: 'center' }}
      >
        <AppText tone="brandDark" style={{ fontWeight: '700' }}>
          {t('btn.receiveCash')}
        </AppText>
      </Press>
      {isOpen && <ReceivePaymentModal {...props} onClose={() => setOpen(false)} />}
    </>
  );
}

import { useState } from 'react';
import { AppText } from '../components/AppText';
import { Press } from '../components/Press';
import { useText } from '../core/i18n';
import { size, space } from '../core/theme';
import { ReceivePaymentModal } from './ReceivePaymentModal';

type Props = {
  customerId: number;
  mobileNo: string;
  /** What the customer owes; the form begins with it. */
  amount?: number;
  /** After a payment has been saved. */
  callback?: () => void;
};

/** A link that opens the form for a payment. The form is made anew with each opening. */
export function ReceivePayment(props: Props) {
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

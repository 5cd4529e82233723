import { useState } from 'react';
import { Tabs } from '../../components/Tabs';
import { useText } from '../../core/i18n';
import type { ScreenProps } from '../../core/routes';
import { UploadedReceipts } from '../receipts/UploadedReceipts';
import { PaymentHistory } from './PaymentHistory';

/** Payments and their uploaded proofs, in accounts without invoices. Each begins anew whenever it is shown. */
export default function Payment({ route }: ScreenProps<'paymentHistory'>) {
  const t = useText();
  /** A notice of an uploaded receipt leads to the receipts. */
  const first = route.params?.page ?? 0;
  const [shown, setShown] = useState(first);
  return (
    <Tabs
      first={first}
      onShow={setShown}
      tabs={[
        { title: t('tabs.paymenthistory'), page: shown === 0 && <PaymentHistory id={route.params?.id} /> },
        { title: t('tabs.receiptDetails'), page: shown === 1 && <UploadedReceipts startDate={route.params?.startDate} /> },
      ]}
    />
  );
}

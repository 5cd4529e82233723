import { useState } from 'react';
import { Tabs } from '../../components/Tabs';
import { useText } from '../../core/i18n';
import type { ScreenProps } from '../../core/routes';
import { UploadedReceipts } from '../receipts/UploadedReceipts';
import { PaymentHistory } from './PaymentHistory';

/** Payments and uploaded receipts, for accounts without invoices. Each tab is reset when the user switches to it. */
export default function Payment({ route }: ScreenProps<'paymentHistory'>) {
  const t = useText();
  /** A notification about an uploaded receipt opens the tab with the receipts. */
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

import { useRef } from 'react';
import { BTPrinterFinder, type PrinterFinder } from '../../components/BTPrinterFinder';
import { OptionsSheet } from '../../components/window/OptionsSheet';
import { useText } from '../../core/i18n';
import type { SellerPurchaseSummary } from '../../core/slices/milkCollection/buyMilkReport';
import { type ReportFilter, reportWishes } from '../reportFilter';
import { getSummaryFile, printSummary, shareSummary } from './purchaseFiles';

type Props = { visible: boolean; onClose: () => void; filter: ReportFilter; seller: SellerPurchaseSummary };

/** One seller's summary on paper, or sent to him. */
export function SummaryOptions({ visible, onClose, filter, seller }: Props) {
  const t = useText();
  const finder = useRef<PrinterFinder>(null);
  // Whomever the report is limited to, it is about the seller of the card.
  const wishes = { ...reportWishes(filter), sellerId: seller.seller_customer_id };
  const share = (shareVia: Parameters<typeof shareSummary>[1]) => void shareSummary(wishes, shareVia, seller.mobile_no);
  return (
    <>
      <OptionsSheet
        visible={visible}
        onClose={onClose}
        title={seller.name}
        closeTitle={t('btn.cancel')}
        options={[
          {
            title: `${t('collection.label.thermalPrinter')} (54MM)`,
            icon: { name: 'receipt' },
            onPress: () => void finder.current?.findAndBondDevice(),
          },
          { title: `${t('label.print')} (A4 Size)`, icon: { name: 'print' }, onPress: () => void getSummaryFile(wishes, true) },
          { title: t('label.whatsapp'), icon: { family: 'FontAwesome', name: 'whatsapp' }, onPress: () => share('whatsapp') },
          {
            title: t('abbr.whatsAppBusiness'),
            icon: { family: 'FontAwesome5', name: 'whatsapp-square' },
            onPress: () => share('whatsAppBusiness'),
          },
          { title: t('label.others'), icon: { name: 'share' }, onPress: () => share('other') },
        ]}
      />
      <BTPrinterFinder ref={finder} callback={() => void printSummary(wishes)} />
    </>
  );
}

/*
 * Offers the ways to get one seller's summary out of the app: on a thermal printer, on A4 paper or
 * through another app. All of them use the same criteria, which are those of the report narrowed
 * to this seller. `sellerId` comes after the spread so that it replaces a seller set in the
 * filter.
 */
import { useRef } from 'react';
import { BTPrinterFinder, type PrinterFinder } from '../../components/BTPrinterFinder';
import { OptionsSheet } from '../../components/window/OptionsSheet';
import { useText } from '../../core/i18n';
import type { SellerPurchaseSummary } from '../../core/slices/milkCollection/buyMilkReport';
import { type ReportFilter, reportCriteria } from '../reportFilter';
import { getSummaryFile, printSummary, shareSummary } from './purchaseFiles';

type Props = { visible: boolean; onClose: () => void; filter: ReportFilter; seller: SellerPurchaseSummary };

/** The options to print a seller's summary, or to send it to them. */
export function SummaryOptions({ visible, onClose, filter, seller }: Props) {
  const t = useText();
  // Null until the finder has mounted, hence the `?.` at the call.
  const finder = useRef<PrinterFinder>(null);
  // The file is about the seller of the card, even if the report shows all sellers.
  const criteria = { ...reportCriteria(filter), sellerId: seller.seller_customer_id };
  // Takes its type from the second parameter of `shareSummary`, so the channels accepted here
  // follow that function. The seller's mobile number goes along with each channel.
  const share = (shareVia: Parameters<typeof shareSummary>[1]) => void shareSummary(criteria, shareVia, seller.mobile_no);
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
            // Only starts the search for a printer. The printing itself happens in the callback of
            // `BTPrinterFinder` below, so it waits for the finder.
            onPress: () => void finder.current?.findAndBondDevice(),
          },
          { title: `${t('label.print')} (A4 Size)`, icon: { name: 'print' }, onPress: () => void getSummaryFile(criteria, true) },
          { title: t('label.whatsapp'), icon: { family: 'FontAwesome', name: 'whatsapp' }, onPress: () => share('whatsapp') },
          {
            title: t('abbr.whatsAppBusiness'),
            icon: { family: 'FontAwesome5', name: 'whatsapp-square' },
            onPress: () => share('whatsAppBusiness'),
          },
          { title: t('label.others'), icon: { name: 'share' }, onPress: () => share('other') },
        ]}
      />
      <BTPrinterFinder ref={finder} callback={() => void printSummary(criteria)} />
    </>
  );
}

/*
 * Lets the user pick how to send invoices, then opens the window in which the invoices are chosen
 * and sent. Picking an option stores a channel and an invoice type in the opening hook, which
 * hands both to that window. The sheet's visibility belongs to the parent, while the window's
 * belongs to the hook here, so one can close without the other.
 */
import type { IconProps } from '../../components/Icon';
import { OptionsSheet } from '../../components/window/OptionsSheet';
import { useOpening } from '../../components/window/useOpening';
import { useText } from '../../core/i18n';
import type { InvoiceFilter, InvoiceType } from './invoice';
import { SendInvoicesWindow } from './SendInvoicesWindow';
import { INVOICE_SEND_CHANNELS, type InvoiceSendChannel } from './shareInvoice';

const { SMS_WEB, SMS_SIM, WHATSAPP_PDF, WHATSAPP_BUSINESS_PDF, WHATSAPP_TEXT } = INVOICE_SEND_CHANNELS;

/**
 * What one option stands for. `type` matters for the PDF channels. The text and SMS options carry
 * the default, which the sending window does not use.
 */
export type SendBy = { channel: InvoiceSendChannel; type: InvoiceType };

type Props = {
  /** Whether the sheet with the channels is open. */
  visible: boolean;
  onClose: () => void;
  filter: InvoiceFilter;
  /**
   * Handed on to the window, which calls it when loading the invoices fails with a message.
   */
  openFilter: () => void;
};

/** Sends several invoices. The user first picks the channel, then the invoices. */
export function SendInvoices({ visible, onClose, filter, openFilter }: Props) {
  const t = useText();
  const sending = useOpening<SendBy>();
  // Builds one option of the sheet. Leaving out `type` means 'detailed', so just the two summary
  // entries name it.
  const option = (title: string, icon: Omit<IconProps, 'size' | 'color'>, channel: InvoiceSendChannel, type: InvoiceType = 'detailed') => ({
    title,
    icon,
    onPress: () => sending.open({ channel, type }),
  });
  const [detailed, summary] = [t('v2.invoices.label.detailedPdf'), t('v2.invoices.label.summaryPdf')];
  // `as const` keeps the family and name as literal types, which the icon's props need. A plain
  // object would widen both to string.
  const text = { family: 'FontAwesome', name: 'file-text-o' } as const;
  const whatsapp = { family: 'FontAwesome', name: 'whatsapp' } as const;
  const business = { family: 'FontAwesome5', name: 'whatsapp-square' } as const;
  // The window is a sibling of the sheet, not its child, so it can stay up after the sheet has
  // closed.
  return (
    <>
      <OptionsSheet
        visible={visible}
        onClose={onClose}
        title={t('label.sendVia')}
        height={0.7}
        options={[
          option(t('abbr.smsWeb'), { name: 'forward-to-inbox' }, SMS_WEB),
          option(t('abbr.sms'), text, SMS_SIM),
          option(`${t('abbr.whatsapp')} (${detailed})`, whatsapp, WHATSAPP_PDF),
          option(`${t('abbr.whatsapp')} (${summary})`, whatsapp, WHATSAPP_PDF, 'summary'),
          option(`${t('abbr.whatsAppBusiness')} (${detailed})`, business, WHATSAPP_BUSINESS_PDF),
          option(`${t('abbr.whatsAppBusiness')} (${summary})`, business, WHATSAPP_BUSINESS_PDF, 'summary'),
          option(`${t('abbr.whatsapp')} (Text)`, text, WHATSAPP_TEXT),
        ]}
      />
      {sending.render((window, sendBy) => (
        <SendInvoicesWindow {...window} sendBy={sendBy} filter={filter} openFilter={openFilter} />
      ))}
    </>
  );
}

/** Settings for the content of invoices, and for how customers can pay the dairy. */
export type InvoiceSetting = {
  showName: boolean;
  showMobileNo: boolean;
  showDairyName: boolean;
  /** Whether days without a delivery get an empty row. */
  showLeaveDay: boolean;
  payTmMobileNo: string;
  googlePay: string;
  phonepe: string;
  bankName: string;
  accountNo: string;
  ifscCode: string;
  upiId: string;
  accountHolderName: string;
  invoiceFooterNote: string;
  /** Whether customers get an app notification on each delivery. Empty until it is loaded. */
  sendNotification: boolean | '';
  /** Whether the detailed invoice lists products in rows (pc1) or columns (pc2). */
  detailInvoiceFormat: string;
  /** A string until it is loaded. */
  tableFontSize: number | string;
  /** The address of a page with examples of the formats. */
  sampleFormat?: string;
  qrCodeUrl: string;
  gstin: string;
  fssaiNum?: string;
};

const initial: { invoiceSetting: InvoiceSetting } = {
  invoiceSetting: {
    showName: false,
    showMobileNo: false,
    showDairyName: false,
    showLeaveDay: true,
    payTmMobileNo: '',
    googlePay: '',
    phonepe: '',
    bankName: '',
    accountNo: '',
    ifscCode: '',
    upiId: '',
    accountHolderName: '',
    invoiceFooterNote: '',
    sendNotification: '',
    detailInvoiceFormat: 'pc2',
    tableFontSize: '14',
    qrCodeUrl: '',
    gstin: '',
  },
};

export function invoiceSetting(state = initial, action: { type: 'GET_INVOICE_SETTING'; data: InvoiceSetting }): typeof initial {
  return action.type === 'GET_INVOICE_SETTING' ? { invoiceSetting: action.data } : state;
}

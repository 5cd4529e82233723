/*
 * Makes up a bill for one month and draws it in both detailed formats, so that an owner can
 * compare them. It reads no database: the bill and settings are constants, built once when the
 * module loads, and pass through the same `invoicePaper` as real invoices.
 */
import { sum } from '../figures.ts';
import { papersToPdf } from '../papers/pdf.ts';
import { allDays } from '../time.ts';
import type { Bill, Sale } from './invoice.ts';
import { invoicePaper } from './invoicePapers.ts';

const month = { start_date: '2026-12-01', end_date: '2026-12-31' };

/** A month with a leave in it, and curd on every third day. */
const sales = allDays(month.start_date, month.end_date).flatMap((date, i): Sale[] => [
  ...(i > 7 && i < 11 ? [] : [{ date, product: 'Cow Milk', morning: 1.5, evening: 0.5, rate: 56, amount: 112 }]),
  ...(i % 3 ? [] : [{ date, product: 'Curd', morning: 1, evening: 0, rate: 45, amount: 45 }]),
]);
/**
 * Milk pauses from the 9th to the 11th, so 28 days of 112 make 3136. Curd comes on 11 days, the
 * 10th among them, for 495. The total is 3631.
 */
const total = sum(sales, ({ amount }) => amount);

/**
 * All other amounts are 0, so the subtotal and the amount to pay must both be the total of the
 * sales.
 */
const bill: Bill = {
  sales,
  invoice: {
    ...month,
    invoice_id: 0,
    invoice_number: '1',
    customer_id: 0,
    customer_name: 'Your customer',
    mobile_no: '',
    address: '',
    sub_total_without_gst: total,
    total_gst_amount: 0,
    delivery_charges: 0,
    is_it_opening_balance: false,
    opening_balance: 0,
    paid_amount: 0,
    past_due_invoices: [],
    amount_to_pay: total,
    customer_total_due: total,
  },
};

/**
 * `as const` keeps the type 1, since the flags accept only 0 or 1 and not every number.
 */
const [yes, none] = [1 as const, ''];
/**
 * The format is missing here, because each paper adds its own.
 */
const settings = {
  id: 0,
  ...{ show_name: yes, show_mobile_no: yes, show_dairy_name: yes, show_leave_date_in_invoice: yes, send_notification: yes },
  ...{ dairy_name: 'Your dairy', dairy_address: none, owner_name: 'Your name', owner_mobile_no: 'your mobile number' },
  ...{ gstin: none, fssai_num: none, delivery_report_invoice_message: 'Your message', table_font_size: 14 },
  ...{ paytm_mobile: none, google_pay: none, phonepe: none, upi_id: none, qr_code: none, qr_picture: none, qr_image: null },
  ...{ neft_bank_name: none, neft_ac_number: none, neft_ifsc: none, neft_ac_holder_name: none },
};

/**
 * These labels replace the names that `invoicePaper` gives, which would be the same for both
 * papers.
 */
const formats = { pc1: 'Product in Row', pc2: 'Products in Column' };

/** The same invoice in each of the formats that the owner can choose. */
export const invoiceFormatsPdf = () =>
  papersToPdf(
    'Invoice formats',
    (['pc1', 'pc2'] as const).map((format) => ({
      name: formats[format],
      content: invoicePaper({ ...settings, detail_invoice_format: format }, bill, 'detailed', month.end_date).content,
    })),
  );

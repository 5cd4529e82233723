/*
 * Lays out invoices and the list of invoices as pdfmake content and makes PDFs of them.
 * `invoicesPdf` calls `invoicePaper` for each bill, which stacks the head, the ways to pay, the
 * products with the amount to pay and, for a detailed invoice, a table of its days. The amount to
 * pay comes from the invoice and isn't calculated again here, so the sales must belong to the same
 * invoice.
 */
import type { Content } from 'pdfmake/interfaces';
import { counted, figure, money, quantity, sum } from '../figures.ts';
import { green, grey, grid, head, pageWidth, pale, papersToPdf, text, toPdf } from '../papers/pdf.ts';
import { type Scope, scopedPdf } from '../papers/scopedPdf.ts';
import { allDays, dayText, shiftText } from '../time.ts';
import {
  amountLines,
  type Bill,
  type Invoice,
  type InvoiceLine,
  type InvoiceType,
  periodText,
  type Sale,
  soldProducts,
} from './invoice.ts';
import type { InvoiceHead } from './invoiceHead.ts';

const rupees = (value: number) => `₹ ${figure(value)}`;
/**
 * Cuts the year off: "01 Dec, 2026" becomes "01 Dec".
 */
const shortDay = (day: string) => dayText(day).slice(0, 6);

/**
 * The keys are fields of the settings, and their order here is the order on the invoice.
 */
const byPhone = { upi_id: 'UPI ID', google_pay: 'Google Pay', phonepe: 'PhonePe', paytm_mobile: 'Paytm' };
const byBank = { neft_bank_name: 'Bank', neft_ac_number: 'Account', neft_ifsc: 'IFSC', neft_ac_holder_name: 'Name' };

/**
 * Returns a list with one block or none, so that the caller can spread it without leaving a gap.
 */
function waysToPay(ways: InvoiceHead): Content[] {
  const list = (title: string, labels: Partial<Record<keyof typeof byPhone | keyof typeof byBank, string>>, widths: number[]) => {
    const filled = (Object.entries(labels) as [keyof typeof byPhone | keyof typeof byBank, string][]).filter(([key]) => ways[key]);
    const body = filled.map(([key, label]) => [text(label, { color: grey }), text(ways[key], { bold: true })]);
    // A group without any filled field is left out together with its title.
    return body.length
      ? [{ stack: [text(title, { bold: true, color: green }), { table: { widths, body }, layout: 'noBorders' }], width: 'auto' as const }]
      : [];
  };
  const columns = [
    ...(ways.qr_image ? [{ image: `data:image/png;base64,${Buffer.from(ways.qr_image).toString('base64')}`, width: 100 }] : []),
    ...list('Pay by phone', byPhone, [50, 145]),
    ...list('Pay by bank', byBank, [38, 115]),
  ];
  return columns.length ? [{ columns, columnGap: 20, margin: [0, 0, 0, 16] }] : [];
}

/** Keeps the content together on one page, if it fits. */
const together = (content: Content): Content => ({ stack: [content], unbreakable: true });

/**
 * The first amount is the start of the sum and has no sign; the others show whether they are added
 * or taken off. A payment of 400 arrives as -400 and is printed as a minus sign and 400, hence
 * `Math.abs`.
 */
const products = (invoice: Invoice, sales: Sale[], size: number) =>
  grid({
    size,
    textColumns: 1,
    widths: ['*', 'auto', 'auto', 'auto'],
    headings: [['Product', 'Qty', 'Rate', 'Total']],
    rows: sales.length
      ? soldProducts(sales).map((line) => [line.product, quantity(line.quantity), figure(line.rate), figure(line.amount)])
      : [['No deliveries', '', '', '']],
    foot: [
      ...amountLines(invoice).map(([label, amount], i) => [
        label,
        '',
        '',
        i === 0 ? figure(amount) : `${amount < 0 ? '−' : '+'} ${figure(Math.abs(amount))}`,
      ]),
      ['Amount to Pay', '', '', rupees(invoice.amount_to_pay)],
    ],
  });

/** A line for each day and product; a day without a delivery has an empty one. */
function productsInRows(sales: Sale[], days: string[], size: number) {
  // Grouping keeps the order of the sales, so the products of a day stay in the dairy's order if
  // the sales came sorted that way.
  const byDay = Map.groupBy(sales, ({ date }) => date);
  const none = { date: '', product: '', morning: 0, evening: 0, rate: 0, amount: 0 };
  // The date is repeated in each line, but pale from the day's second line on, so that a new day
  // stands out.
  return grid({
    size,
    textColumns: 2,
    widths: ['auto', '*', 'auto', 'auto', 'auto', 'auto'],
    headings: [['Date', 'Product', 'Morning', 'Evening', 'Rate', 'Amount']],
    rows: days.flatMap((date) =>
      (byDay.get(date) ?? [none]).map((sale, i) => [
        text(shortDay(date), { color: i ? pale : 'black', noWrap: true }),
        sale.product,
        ...[sale.morning, sale.evening].map(quantity),
        ...[sale.rate, sale.amount].map(money),
      ]),
    ),
  });
}

/** The approximate width of the longest word of a heading, since words must not be broken. */
const wordWidth = (words: string) => Math.max(...words.split(' ').map(({ length }) => length)) * (/[\u0900-\u0D00]/.test(words) ? 6.5 : 5);

/** Returns the quantity sold in a shift, rounded to three decimals. */
const soldOf = (sales: Sale[], shift: 'morning' | 'evening') => Number(sales.reduce((total, sale) => total + sale[shift], 0).toFixed(3));

/** A row for each day, a column for each product and shift. Columns that don't fit go into further tables. */
function productsInColumns(sales: Sale[], days: string[], size: number): Content[] {
  // Different rates of a product share its columns. A shift in which nothing was sold gets no
  // column. With two shifts, each column needs only half the width of the heading: a word of 10
  // Latin letters needs 50, so 25 for each.
  const columns = [...Map.groupBy(sales, ({ product }) => product)].flatMap(([product, own]) => {
    const shifts = (['morning', 'evening'] as const).filter((shift) => soldOf(own, shift));
    return shifts.map((shift) => ({ product, shift, own, width: wordWidth(product) / shifts.length }));
  });
  const dateWidth = 4 * size;
  // The 10 added here is what `table` takes off each column again, so both must change together.
  // At a size of 10.5, short headings give max(40, 36.75) + 10 = 50.
  const narrowest = Math.max(40, 3.5 * size, ...columns.map(({ width }) => width)) + 10;
  // With 500 of room, a date column of 42 and columns of 50, 9 columns fit. The minimum of 1 keeps
  // the division below from dividing by zero and gives even a very wide column a table.
  const most = (room: number) => Math.max(1, Math.floor((room - dateWidth) / narrowest));
  // Shares the room left by the date column equally. The product is named above its first column
  // only, which works because the shifts of a product are neighbours.
  const table = (shown: typeof columns, dates: string[], room: number) =>
    grid({
      size,
      textColumns: 1,
      widths: [dateWidth, ...shown.map(() => (room - dateWidth) / shown.length - 10)],
      headings: [
        [' ', ...shown.map(({ product }, i) => (product === shown[i - 1]?.product ? '' : product))],
        ['Date', ...shown.map(({ shift }) => shiftText(shift))],
      ],
      rows: dates.map((date) => [
        shortDay(date),
        ...shown.map(({ own, shift }) =>
          quantity(
            soldOf(
              own.filter((sale) => sale.date === date),
              shift,
            ),
          ),
        ),
      ]),
    });
  // With few columns, show the two halves of the month side by side, so that the invoice fits on one page.
  const halfWidth = pageWidth / 2 - 12;
  if (columns.length <= most(halfWidth)) {
    // The first half gets the odd day: 31 days become 16 and 15. A single day leaves the second
    // half empty, so it is filtered out.
    const middle = Math.ceil(days.length / 2);
    const halves = [days.slice(0, middle), days.slice(middle)].filter(({ length }) => length);
    return [{ columns: halves.map((half) => table(columns, half, halfWidth)), columnGap: 24, unbreakable: true }];
  }
  // Spreads the columns evenly instead of filling the first table: if 9 fit, 10 columns become two
  // tables of 5, not 9 and 1.
  const each = Math.ceil(columns.length / Math.ceil(columns.length / most(pageWidth)));
  // Starts a table at every multiple of `each`; the other columns are already in the slice of the
  // table before them.
  return columns.flatMap((_, i) => (i % each ? [] : [together(table(columns.slice(i, i + each), days, pageWidth))]));
}

/**
 * Returns the name and content instead of a PDF, so that several papers can go into one file.
 */
export function invoicePaper(settings: InvoiceHead, { invoice, sales }: Bill, type: InvoiceType, today: string) {
  const { invoice_number, customer_name, start_date, end_date, customer_total_due: due } = invoice;
  const size = settings.table_font_size * 0.75; // from pixels to points
  // Takes 0 as well, since a flag that is off makes `flag && value` 0, which is then dropped like
  // an empty text.
  const joined = (...facts: (string | 0)[]) => facts.filter(Boolean).join('  ·  ');
  const owner = joined(settings.show_name && settings.owner_name, settings.show_mobile_no && settings.owner_mobile_no);
  const licences = joined(settings.gstin && `GSTIN ${settings.gstin}`, settings.fssai_num && `FSSAI Lic. No. ${settings.fssai_num}`);
  // An invoice can be sent before its period is over. It includes deliveries that were entered in advance.
  const soldOn = new Set(sales.map(({ date }) => date));
  // The dates compare as text because the year comes first. On 10 December, an invoice for the
  // whole month with a delivery entered for the 12th covers the 1st to the 10th and the 12th, and
  // its head says "until" the 12th.
  const reached = allDays(start_date, end_date).filter((day) => day <= today || soldOn.has(day));
  // Days without a delivery stay only if the dairy wants leaves to be shown.
  const days = settings.show_leave_date_in_invoice ? reached : reached.filter((day) => soldOn.has(day));
  // A function, so that the tables are built only for a detailed invoice with sales.
  const details = () =>
    settings.detail_invoice_format === 'pc2' ? productsInColumns(sales, days, size) : [productsInRows(sales, days, size)];
  return {
    name: `Invoice #${invoice_number}, ${customer_name}`,
    content: [
      ...head({
        from: settings.show_dairy_name ? [settings.dairy_name, settings.dairy_address, owner, licences] : [owner, licences],
        about: ['Invoice', `#${invoice_number}`, periodText(invoice)],
        whom: [customer_name, invoice.address, invoice.mobile_no],
        label: 'Amount to Pay',
        amount: invoice.amount_to_pay,
        notes: [`for deliveries until ${dayText(reached.at(-1) ?? end_date)}`, due < 0 ? `Available advance ${rupees(-due)}` : ''],
      }),
      ...waysToPay(settings),
      products(invoice, sales, size),
      ...(type === 'detailed' && sales.length ? details() : []),
      text(settings.delivery_report_invoice_message, { fontSize: 10 }),
    ],
  };
}

const nothing = 'There is no such invoice.';

/**
 * A single invoice gives the PDF its own name, several share the title, and an empty list still
 * gives a PDF, with a message in it.
 */
export function invoicesPdf(settings: InvoiceHead, bills: Bill[], type: InvoiceType, today: string, title = 'Invoices') {
  const papers = bills.map((bill) => invoicePaper(settings, bill, type, today));
  const [only, ...others] = papers;
  if (!only) return toPdf(title, [text(nothing)]);
  return others.length ? papersToPdf(title, papers) : toPdf(only.name, only.content);
}

/** A row for each invoice. Its amounts don't include earlier invoices, so that columns can be added up. */
export function invoiceListPdf(dairy: string, scope: Scope, invoices: InvoiceLine[]) {
  const total = (part: 'amount' | 'paid' | 'open') => figure(sum(invoices, (invoice) => invoice[part]));
  const whom = counted(invoices.length, 'invoice');
  // The amount in the head is the same sum as the last column of the total row.
  return scopedPdf({ dairy, title: 'Invoices', scope, whom, label: 'To be paid', amount: sum(invoices, ({ open }) => open) }, [
    grid({
      emptyText: nothing,
      textColumns: 3,
      widths: ['auto', '*', 'auto', 'auto', 'auto', 'auto'],
      headings: [['No.', 'Customer', 'Period', 'Amount', 'Paid', 'To be paid']],
      rows: invoices.map((invoice) => [
        invoice.number,
        invoice.customer,
        text(periodText(invoice), { noWrap: true }),
        ...[invoice.amount, invoice.paid, invoice.open].map((value) => figure(value)),
      ]),
      foot: [['Total', '', '', total('amount'), total('paid'), total('open')]],
    }),
  ]);
}

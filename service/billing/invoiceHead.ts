/*
 * Defines what a dairy can set for its invoices and reads it together with the dairy's and owner's
 * details in one query. The lists of names exist at run time and also shape the types, so a new
 * entry there changes `InvoiceSetting` too and needs a column in `invoice_setting`.
 */
import type { Database } from '../database.ts';

export const flags = ['show_name', 'show_mobile_no', 'show_dairy_name', 'show_leave_date_in_invoice', 'send_notification'] as const;
/** The text fields, with their maximum length. */
export const texts = {
  gstin: 15,
  fssai_num: 20,
  delivery_report_invoice_message: 200,
  paytm_mobile: 10,
  google_pay: 10,
  phonepe: 10,
  upi_id: 120,
  neft_bank_name: 100,
  neft_ac_number: 30,
  neft_ifsc: 30,
  neft_ac_holder_name: 30,
};

export type InvoiceSetting = { id: number } & Record<(typeof flags)[number], 0 | 1> &
  Record<keyof typeof texts | 'qr_code' | 'qr_picture', string> & { table_font_size: number; detail_invoice_format: 'pc1' | 'pc2' };

/** The settings and dairy details that every invoice of a dairy shows. */
export type InvoiceHead = InvoiceSetting &
  Record<'dairy_name' | 'dairy_address' | 'owner_name' | 'owner_mobile_no', string> & { qr_image: Uint8Array | null };

/**
 * The settings share their id with the dairy. The cast relies on a settings row and a user with
 * the role "milkman", since the joins give no row without them. `qr_image` is null if no file has
 * the name in `qr_picture`.
 */
export const invoiceHead = (db: Database, dairyId: number) =>
  db.get<InvoiceHead>(
    `SELECT invoice_setting.*, dairy.name AS dairy_name, address AS dairy_address, user.name AS owner_name, mobile_no AS owner_mobile_no,
       (SELECT content FROM file WHERE file.name = qr_picture) AS qr_image
     FROM invoice_setting JOIN dairy USING (id) JOIN user ON dairy_id = dairy.id AND role = 'milkman' WHERE dairy.id = ?`,
    dairyId,
  ) as InvoiceHead;

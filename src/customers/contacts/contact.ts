import { t } from '../../core/i18n';
import { appStartedAt, getPastMonth } from '../../core/Lib/dates';
import { searchRows } from '../../core/Lib/search';
import type { MilkmanProduct } from '../../core/slices/milkmanDairyItems';
import type { Contact } from '../../platform/contacts';
import type { RecurringType, Shift } from '../../schedules/schedule';

/** Compares the names by character code, so that capitals come first. Contacts without a name come last. */
export function byName(a: Contact, b: Contact) {
  if (a.name === b.name) return 0;
  if (!a.name || !b.name) return a.name ? -1 : 1;
  return a.name < b.name ? -1 : 1;
}

/** Returns the last ten characters of a contact's first number, without the characters in `leftOut`. */
const firstNumber =
  (leftOut: RegExp) =>
  ({ phones: [number = ''] }: Contact) =>
    number.replace(leftOut, '').slice(-10);
export const listedNumber = firstNumber(/\s/g);
export const formNumber = firstNumber(/[^\d.]/g);
export const savedNumber = firstNumber(/\D/g);

export const searchContacts = (contacts: Contact[], search: string) =>
  searchRows(contacts, search.trim(), (contact) => [contact.name, listedNumber(contact)]);

/** One of several customers to create together, with what they get delivered. The fields have the service's names. */
export type BulkCustomer = {
  /** The contact's id in the phone. Like `unit`, it is not sent. */
  recordID: string;
  unit: string;
  name: string;
  mobile_no: string;
  start_date: Date;
  product_name: string;
  product_id: number;
  /** As typed. */
  quantity: string;
  recurring_type: RecurringType;
  shift: Shift;
  custom_days: number[];
};

type Product = Pick<MilkmanProduct, 'id' | 'product_name' | 'unit'>;

export const bulkCustomer = (contact: Contact, { id, product_name, unit }: Product): BulkCustomer => ({
  recordID: contact.id,
  name: contact.name ?? '',
  mobile_no: savedNumber(contact),
  start_date: getPastMonth(2, appStartedAt),
  product_id: id,
  product_name,
  unit,
  quantity: '1',
  recurring_type: 'daily',
  shift: 'morning',
  custom_days: [],
});

export function quantityError(quantity: string, unit: string) {
  const text = quantity.replace(/\s/g, '');
  const value = Number(text);
  if (text === '' || Number.isNaN(value)) return t('validation.number');
  if (value <= 0) return 'Quantity must be positive';
  // Too small or too large to be written without an exponent.
  if (!/^\d+(\.\d+)?$/.test(String(value))) return 'Please enter a valid number';
  if (unit === 'bottle' && !Number.isInteger(value)) return t('validation.bottleValidation');
}

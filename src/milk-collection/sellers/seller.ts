import { t } from '../../core/i18n';
import { money } from '../../core/Lib/numbers';
import type { BuyType } from '../../core/slices/milkCollection/buyTypes';
import type { Seller } from '../../core/slices/milkCollection/sellers';

/** Finds sellers by part of their name, or by their whole code: 12 does not find 123. */
export const findSellers = (sellers: readonly Seller[], typed: string): readonly Seller[] =>
  typed ? sellers.filter(({ name, code }) => name?.toLowerCase().includes(typed.toLowerCase()) || String(code ?? '') === typed) : sellers;

export const hasAdvance = ({ due_adv_amount }: Seller) => due_adv_amount < 0;
/** A due always has two decimals, but an advance shows as it is. */
export const balanceOf = ({ due_adv_amount }: Seller) => {
  const due = Number(due_adv_amount ?? 0);
  return { label: `${t(due < 0 ? 'payment.advance' : 'payment.due')}:`, amount: money(due < 0 ? -due : due.toFixed(2)) };
};

/** How the price of each product is determined, by product id. Products without a buy type are not bought from the seller. */
export type BuyTypes = Record<number, BuyType | undefined>;
/** The fixed rates as typed, by product id. They are kept while another buy type is chosen. */
export type FixRates = Record<string, string | undefined>;

/** Sets the buy type of a product. Pressing the current one removes it. */
export const toggleBuyType = (held: BuyTypes, productId: number, tapped: BuyType): BuyTypes => {
  return { ...held, [productId]: held[productId] === tapped ? undefined : tapped };
};
export const buysSomething = (buyTypes: BuyTypes) => Object.values(buyTypes).some((type) => type !== undefined);

export type NewSellerProduct = { buy_type: BuyType; milkman_product_id: number; fix_rate?: string };
/** The changes by product id. For a product that the seller already has, `id` is the id of that entry. */
export type SellerProductChanges = Record<number, (NewSellerProduct & { id?: number }) | { id: number; _destroy: true }>;

export const newProducts = (productIds: number[], buyTypes: BuyTypes, rates: FixRates): NewSellerProduct[] =>
  productIds.flatMap((id) => {
    const buy_type = buyTypes[id];
    return buy_type ? [{ buy_type, milkman_product_id: id, ...(buy_type === 'fix_rate' && { fix_rate: rates[id] ?? '' }) }] : [];
  });

/** Includes products that the dairy has removed from its own list, since it still buys them from this seller. */
export function productChanges({ products }: Seller, buyTypes: BuyTypes, rates: FixRates): SellerProductChanges {
  const changes: SellerProductChanges = {};
  for (const { id, milkman_product_id } of products) changes[milkman_product_id] = { id, _destroy: true };
  for (const [productId, buy_type] of Object.entries(buyTypes)) {
    const milkman_product_id = Number(productId);
    const held = products.find((product) => product.milkman_product_id === milkman_product_id);
    if (!buy_type) continue;
    changes[milkman_product_id] = {
      buy_type,
      milkman_product_id,
      ...(buy_type === 'fix_rate' && rates[milkman_product_id] !== undefined && { fix_rate: rates[milkman_product_id] }),
      ...(held && { id: held.id }),
    };
  }
  return changes;
}

/** The initial values of the form for an existing seller. */
export const buyTypesOf = ({ products }: Seller): BuyTypes =>
  Object.fromEntries(products.map(({ milkman_product_id, buy_type }) => [milkman_product_id, buy_type]));
export const fixRatesOf = ({ products }: Seller): FixRates =>
  Object.fromEntries(
    products.flatMap(({ milkman_product_id, fix_rate }) => ((fix_rate ?? '') === '' ? [] : [[milkman_product_id, String(fix_rate)]])),
  );

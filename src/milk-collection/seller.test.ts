/*
 * Checks the search for sellers by name and by code.
 */
import type { Seller } from '../core/slices/milkCollection/sellers';
import { findSellers } from './seller';

test('a seller is found by a part of the name or by the whole code', () => {
  const sellers = [
    { code: 12, name: 'Radha Bai' },
    { code: 123, name: 'Tukaram' },
    { code: 5, name: 'Dairy 12' },
  ] as Seller[];
  const found = (typed: string) => findSellers(sellers, typed).map(({ code }) => code);
  // "1" finds only "Dairy 12", by its name: neither code equals 1. A blank search keeps all
  // sellers.
  expect([found('RA'), found('12'), found('1'), found(' ')]).toEqual([[12, 123], [12, 5], [5], [12, 123, 5]]);
});

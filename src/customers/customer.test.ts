/*
 * Checks how a balance is written and what the customer search matches.
 */
import { balanceText, searchCustomers } from './customer';

// The sign is dropped, and two decimals appear only if the amount isn't whole: -12.5 becomes
// 12.50, but 300 stays 300.
test.each([
  [-12.5, '₹ 12.50'],
  [300, '₹ 300'],
  [0, '₹ 0'],
  [1240.256, '₹ 1240.26'],
])('a balance of %d reads %s', (due, text) => {
  expect(balanceText(due)).toBe(text);
});

test('a search finds parts of names and numbers, ignoring spaces around the text', () => {
  const rows = [
    { name: 'Ramesh Kumar', mobile_no: '9800000001' },
    { name: 'Flat 98', mobile_no: '7000000002' },
    { name: 'Asha', mobile_no: '7000000003' },
  ];
  const find = (search: string) => searchCustomers(rows, search).map(({ name }) => name);
  expect(find(' RAM ')).toEqual(['Ramesh Kumar']);
  // Matches the number of the first customer and the name of the second.
  expect(find('98')).toEqual(['Ramesh Kumar', 'Flat 98']);
  expect(find('  ')).toHaveLength(3);
});

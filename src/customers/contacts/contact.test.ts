/*
 * Checks how contacts are prepared for becoming customers: the three ways of shortening a phone
 * number, the errors for a typed quantity and the order of names.
 */
import { byName, formNumber, listedNumber, quantityError, savedNumber } from './contact';

// The third row tells all three apart from the stored text. The list and the form keep the dot
// among their last ten characters, while saving first reduces the number to "09820011001" and then
// cuts off the leading zero.
test.each([
  // as stored, in the list, in the form, saved
  ['+91 98200 11001', '9820011001', '9820011001', '9820011001'],
  ['98200-11001', '8200-11001', '9820011001', '9820011001'],
  ['098200.11001', '8200.11001', '8200.11001', '9820011001'],
  ['022 1234', '0221234', '0221234', '0221234'],
])('the number %s is shortened for the list, the form and the new customer', (stored, ...expected) => {
  // The second number must not appear in any result, since only the first one counts.
  const contact = { id: '1', phones: [stored, '9999999999'] };
  expect([listedNumber(contact), formNumber(contact), savedNumber(contact)]).toEqual(expected);
});

// ".0000001" is positive, but JavaScript writes it as "1e-7", so it fails the check for plain
// decimals.
test.each([
  ['1', 'bottle', undefined],
  [' 2 ', 'bottle', undefined],
  ['1.5', 'liter', undefined],
  ['1.5', 'bottle', 'Number of bottles must be an integer'],
  ['', 'liter', 'Must be a number'],
  ['1,5', 'liter', 'Must be a number'],
  ['0', 'liter', 'Quantity must be positive'],
  ['-1', 'liter', 'Quantity must be positive'],
  ['.0000001', 'liter', 'Please enter a valid number'],
])('a quantity of "%s" with the unit %s gives the error %s', (quantity, unit, error) => {
  expect(quantityError(quantity, unit)).toBe(error);
});

test('capitals come before lower-case letters, and contacts without a name last', () => {
  const names = ['asha', undefined, 'Zoya', 'Meena'].map((name) => ({ id: '', name, phones: [] }));
  expect(names.sort(byName).map(({ name }) => name)).toEqual(['Meena', 'Zoya', 'asha', undefined]);
});

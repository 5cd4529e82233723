/*
 * Checks what `sentText` says for usable, all-zero and empty numbers, and for a role that may not
 * see them.
 */
import type { SignInRecord } from '../core/slices/user';
import { dispatch } from '../core/store';
import { sentText } from './smsStatus';

test.each([
  ['milkman', ['9000100001'], 'SMS will be sent soon'],
  ['milkman', ['9000100001', '0000000000', ''], 'SMS will be sent soon\nNo mobile number: 2'],
  ['milkman', ['0000000000'], 'No mobile number: 1'],
  // This user may not see numbers.
  ['delivery_boy', ['0000000000', ''], 'SMS will be sent soon'],
] as const)('a %s who sends SMS to %j sees %j', (role, numbers, said) => {
  // The role must be in the store first, since the permission check behind `sentText` depends on
  // it.
  dispatch({ type: 'LOGGED_IN', data: { role } as SignInRecord });
  expect(sentText(numbers.map((mobile_no) => ({ mobile_no })))).toBe(said);
});

/*
 * Checks that case is ignored and blanks match everything, while " milk" misses "Milk Cake", where
 * no space precedes the word.
 */
import { searchRows } from './search';

test('a search ignores case, but not the spaces around the text', () => {
  const names = ['Cow Milk', 'Milk Cake', 'Curd'];
  const find = (search: string) => searchRows(names, search, (name) => [name]);
  expect(find('  ')).toEqual(names);
  expect(find('MILK')).toEqual(['Cow Milk', 'Milk Cake']);
  expect(find(' milk')).toEqual(['Cow Milk']);
});

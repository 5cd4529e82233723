/*
 * Checks the sorting and the filtering of dashboard tiles on four small tiles instead of the real
 * list. Both functions get the same array, and the results are compared by image name.
 */
import { getDashboardMenuItems, getSortedDashboardItems } from './dashboardTiles';
import type { DashboardTile } from './slices/dashboardItems';

const tile = (imgName: string, [off, on]: [number, number], [v1, v2, db]: [boolean, boolean, boolean]): DashboardTile => ({
  imgName,
  seqForCustomizationOff: off,
  seqForCustomizationOn: on,
  v1,
  v2,
  db,
  title: 'label.customers',
  subTitle: 'label.customers',
  iconClass: '',
  iconName: '',
  showDashboard: true,
  findAction: true,
  action: 'customers',
});
/**
 * The array order matches neither sorted order. The filter cases expect this order, so a sort that
 * changed the array in place would break them.
 */
const tiles = [
  tile('groups', [3, 1], [true, true, true]),
  tile('banners', [1, 3], [true, true, false]),
  tile('payments', [2, 2], [false, true, true]),
  tile('old payments', [4, 4], [true, false, true]),
];
const names = (list: DashboardTile[]) => list.map(({ imgName }) => imgName);

test('the order of the tiles depends on the account', () => {
  expect(names(getSortedDashboardItems(tiles, { isCustomiseDashboard: true }))).toEqual(['groups', 'payments', 'banners', 'old payments']);
  expect(names(getSortedDashboardItems(tiles, { isCustomiseDashboard: false }))).toEqual(['banners', 'payments', 'groups', 'old payments']);
});

// `banners` lacks `db`, so a delivery person never sees it. The newer-screens flag swaps
// `payments` for `old payments`.
test.each([
  ['milkman', true, ['groups', 'banners', 'payments']],
  ['milkman', false, ['groups', 'banners', 'old payments']],
  ['delivery_boy', true, ['groups', 'payments']],
  ['delivery_boy', false, ['groups', 'old payments']],
] as const)('a %s with newer screens %s sees %j', (role, v2, seen) => {
  expect(names(getDashboardMenuItems(tiles, { role, v2 }))).toEqual(seen);
});

/*
 * Checks which steps a Bluetooth search takes before and after Android 12. The mocks write their
 * steps into one shared list, so their order is tested too.
 */
import { Platform } from 'react-native';
import { bluetooth } from './bluetooth';
import { permissions } from './permissions';

/**
 * Jest moves the mocks above this line and lets them use outer variables only if the name starts
 * with "mock".
 */
const mockSteps: string[] = [];
jest.mock('expo', () => ({
  requireNativeModule: () => ({
    addListener: (_: string, found: (device: object) => void) => {
      found({ id: 'A' });
      return { remove: () => mockSteps.push('removed') };
    },
    search: async () => mockSteps.push('search'),
  }),
}));
jest.mock('expo-location', () => ({
  enableNetworkProviderAsync: async () => {
    mockSteps.push('location on');
    // The search has to go on although the permission and the location are both refused.
    throw new Error('The user refuses');
  },
}));

test.each([
  [30, ['location', 'location on', 'search', 'removed']],
  [31, ['search', 'removed']],
])('on level %i a search takes the steps %j', async (level, steps) => {
  // Empties the same array, since the mocks keep using it.
  mockSteps.length = 0;
  jest.spyOn(Platform, 'Version', 'get').mockReturnValue(level);
  jest.spyOn(permissions, 'request').mockImplementation(async (what) => {
    mockSteps.push(what);
    return 'denied';
  });
  const found = jest.fn();
  await bluetooth.search(found);
  expect(mockSteps).toEqual(steps);
  expect(found).toHaveBeenCalledWith({ id: 'A' });
});

import { Platform } from 'react-native';
import BleManager from 'react-native-ble-manager';
import { bluetooth } from './bluetooth';
import { permissions } from './permissions';

jest.mock('react-native-ble-manager', () => ({ scan: jest.fn(async () => {}) }));

afterEach(() => jest.clearAllMocks());

test.each([
  [30, ['location']],
  [31, []],
])('on level %i a scan asks for %j before it begins', async (level, expected) => {
  jest.spyOn(Platform, 'Version', 'get').mockReturnValue(level);
  const asked: string[] = [];
  jest.spyOn(permissions, 'request').mockImplementation(async (what) => {
    expect(BleManager.scan).not.toHaveBeenCalled();
    asked.push(what);
    return 'granted';
  });
  await bluetooth.scan(3);
  expect(asked).toEqual(expected);
  expect(BleManager.scan).toHaveBeenCalledTimes(1);
});

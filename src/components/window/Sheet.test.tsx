/*
 * Checks that the bottom padding of an open sheet follows the navigation bar and the keyboard,
 * while the page below has a footer of its own.
 */
import { act, screen } from '@testing-library/react-native';
import { DeviceEventEmitter, Text } from 'react-native';
import { Foot, Page } from '../Page';
import { renderForTest } from '../renderForTest';
import { Sheet } from './Sheet';

// Otherwise, the sheet's animation would go on after the test.
jest.useFakeTimers();

test("a sheet leaves room for the phone's navigation bar and keyboard, even over a screen whose footer does so too", async () => {
  await renderForTest(
    <Page
      foot={
        <Foot>
          <Text>SAVE</Text>
        </Foot>
      }
    >
      <Sheet visible onClose={() => undefined} title="Filters">
        <Text>From Date</Text>
      </Sheet>
    </Page>,
  );
  const sheet = screen.getByLabelText('Filters');
  expect(sheet).toHaveStyle({ paddingBottom: 48 });
  await act(() => DeviceEventEmitter.emit('keyboardDidShow', { endCoordinates: { height: 250 } }));
  // The keyboard's height is added to the navigation bar's room: 48 + 250 = 298. Hiding the
  // keyboard must bring back exactly 48.
  expect(sheet).toHaveStyle({ paddingBottom: 298 });
  await act(() => DeviceEventEmitter.emit('keyboardDidHide', {}));
  expect(sheet).toHaveStyle({ paddingBottom: 48 });
});

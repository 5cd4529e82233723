/*
 * Checks through a mocked native map that a drag adds a corner with one finger and none with two.
 */
import { render } from '@testing-library/react-native';
import type { ComponentProps } from 'react';
import MapView from 'react-native-maps';
import MapPane from './MapPane';

jest.mock('react-native-maps', () => ({ __esModule: true, default: jest.fn(() => null), Marker: () => null, Polygon: () => null }));

test.each([
  ['One finger that drags draws the area', 1, 1],
  ['A pinch only zooms', 2, 0],
])('%s', async (_, fingers, corners) => {
  const corner = { latitude: 22.7, longitude: 75.8 };
  const onCorner = jest.fn();
  await render(<MapPane place={corner} area={[corner]} onCorner={onCorner} />);
  const map: ComponentProps<typeof MapView> | undefined = jest.mocked(MapView).mock.lastCall?.[0];
  // `Array(fingers)` has a length but no entries, which is enough because the handler reads only
  // `touches.length`. It has to come before the drag, which checks that count.
  map?.onTouchStart?.({ nativeEvent: { touches: Array(fingers) } } as never);
  map?.onPanDrag?.({ nativeEvent: { coordinate: corner } } as never);
  expect(onCorner).toHaveBeenCalledTimes(corners);
});

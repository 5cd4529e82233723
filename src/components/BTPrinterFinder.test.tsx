/*
 * Plays through pairing with a printer that a search has found, with the phone's Bluetooth
 * replaced by mocks. Pairing stays pending until the test ends it, so that the second tap falls
 * into that time.
 */
import { fireEvent, screen } from '@testing-library/react-native';
import { act, createRef } from 'react';
import { permissions } from '../platform/permissions';
import { BTPrinterFinder, type PrinterFinder } from './BTPrinterFinder';
import { renderForTest } from './renderForTest';

/** Like Android, refuses to pair while it is pairing. */
let mockPair: { done: () => void } | undefined;
// Jest moves this call above the imports, and lets the factory use an outer variable only if its
// name starts with `mock`.
jest.mock('../platform/bluetooth', () => ({
  bluetooth: {
    enable: async () => true,
    search: async (found: (device: object) => void) => found({ id: 'A', name: 'Printer' }),
    pair: () =>
      new Promise<void>((done, fail) => {
        if (mockPair) fail(new Error('Pairing failed'));
        else mockPair = { done };
      }),
  },
}));
// With a printer that is already paired, `findAndBondDevice` would print at once and show no list.
jest.mock('../platform/printerPort', () => ({ printerPort: { bluetoothPrinters: async () => [] } }));

test('a second tap while the phone pairs shows no error, and the receipt is printed once', async () => {
  jest.spyOn(permissions, 'request').mockResolvedValue('granted');
  const finder = createRef<PrinterFinder>();
  const print = jest.fn();
  await renderForTest(<BTPrinterFinder ref={finder} callback={print} />);
  await act(() => finder.current?.findAndBondDevice());
  await fireEvent.press(screen.getByText('Printer'));
  await fireEvent.press(screen.getByText('Printer'));
  // If the second tap reached `pair`, the mock would reject it, and `bondDevice` would report this
  // failure.
  expect(screen.queryByText('Failed to connect')).toBeNull();
  await act(async () => mockPair?.done());
  expect(print).toHaveBeenCalledTimes(1);
});

/*
 * Checks how a failed write affects the receipts queued behind it, with the Bluetooth port mocked
 * to reject once.
 */
import { printerPort } from '../../platform/printerPort';
import { printReceipt } from './receiptPrinter';

jest.mock('../../platform/printerPort', () => ({ printerPort: { writeBluetooth: jest.fn() } }));

test('after a failure prints only the newest of the waiting receipts, and after that every receipt', async () => {
  const printed: string[] = [];
  jest
    .mocked(printerPort.writeBluetooth)
    .mockRejectedValueOnce(new Error('It does not answer'))
    .mockImplementation(async (_, base64) => void printed.push(/No\. \d/.exec(atob(base64))?.[0] ?? ''));
  const print = (...receipts: string[]) => {
    for (const receipt of receipts) printReceipt({ isBluetooth: true, address: 'AA:BB', space: 0 }, receipt);
    // Printing uses no timers, so everything is done by then.
    return new Promise((resolve) => setTimeout(resolve));
  };
  // All three are queued before the first write fails, so No. 3 is already the newest and No. 2 is
  // skipped. Its success lets No. 4 print later, although No. 5 is newer.
  await print('No. 1', 'No. 2', 'No. 3');
  expect(printed).toEqual(['No. 3']);
  await print('No. 4', 'No. 5');
  expect(printed).toEqual(['No. 3', 'No. 4', 'No. 5']);
});

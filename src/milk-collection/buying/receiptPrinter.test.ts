import { printerPort } from '../../platform/printerPort';
import { printReceipt } from './receiptPrinter';

jest.mock('../../platform/printerPort', () => ({ printerPort: { writeBluetooth: jest.fn() } }));
const write = jest.mocked(printerPort.writeBluetooth);

test('of the receipts that waited for a printer which was off, only the newest comes out; of those for a slow one, each does', async () => {
  const printed: string[] = [];
  let isOn = false;
  write.mockImplementation(async (_, base64) => {
    const answers = isOn;
    await new Promise((resolve) => setTimeout(resolve, 20));
    if (!answers) throw new Error('It does not answer');
    printed.push(/No\. \d/.exec(atob(base64))?.[0] ?? '');
  });
  const print = (...receipts: string[]) => {
    for (const receipt of receipts) printReceipt({ isBluetooth: true, address: 'AA:BB', space: 0 }, receipt);
    return new Promise((resolve) => setTimeout(resolve, 120));
  };
  const done = print('No. 1', 'No. 2', 'No. 3');
  setTimeout(() => {
    isOn = true;
  }, 10);
  await done;
  await print('No. 4', 'No. 5');
  expect(printed).toEqual(['No. 3', 'No. 4', 'No. 5']);
});

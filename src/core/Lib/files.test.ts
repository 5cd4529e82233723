/*
 * Checks where `downloadAndPrint` sends a file: to the Download folder, to the printer or to the
 * browser. The native modules are mocked, and the mocks record names, paths and addresses, which
 * the tests compare. A fixed clock makes the time in each file name predictable. Permission is
 * granted unless a test denies it for one call.
 */
import { Platform } from 'react-native';
import { links } from '../../platform/links';
import { permissions } from '../../platform/permissions';
import { floating } from '../messages';
import { downloadAndPrint } from './files';

// These mocks replace the phone's own modules, so their calls show what would happen on a phone.
const mockLoaded = jest.fn();
/**
 * Records both ways of saving. The first argument is a bare name for the media store, but a full
 * path for a copy.
 */
const mockSaved = jest.fn();
const mockPrinted = jest.fn(async (_: object) => undefined);
jest.mock('expo-file-system', () => ({
  Paths: { cache: { uri: 'file:///app/' } },
  File: class {
    /**
     * Passes on the target's `uri` rather than the object, so that a test can compare the encoded
     * file name.
     */
    static downloadFileAsync = async (address: string, to: { uri: string }) => mockLoaded(address, to.uri);
    uri: string;
    constructor(address: string) {
      this.uri = address;
    }
  },
}));
// Jest moves these factories above the imports, so they may use the `mock` constants only inside
// functions that run later.
jest.mock('expo-print', () => ({ printAsync: (options: object) => mockPrinted(options) }));
const mockListed = jest.fn(async (_: object) => undefined);
jest.mock('react-native-blob-util', () => ({
  android: { addCompleteDownload: (entry: object) => mockListed(entry) },
  MediaCollection: { copyToMediaStore: (file: { name: string }, _: string, source: string) => mockSaved(file.name, source) },
  fs: { dirs: { LegacyDownloadDir: '/Download' }, cp: (source: string, goal: string) => mockSaved(goal, source) },
}));
jest.mock('../../platform/links', () => ({ links: { open: jest.fn(async () => undefined) } }));
jest.mock('../../platform/permissions', () => ({ permissions: { request: jest.fn(async () => 'granted') } }));

const url = 'http://service/report';

beforeEach(() => {
  // Forgets earlier calls but keeps the default behaviour, so permission is still granted in the
  // next test.
  jest.clearAllMocks();
  // The 430 ms become the 43 in the file names. Ticks and microtasks stay real, so that code
  // waiting on them can go on.
  jest.useFakeTimers({ now: new Date(2024, 2, 5, 14, 7, 9, 430), doNotFake: ['nextTick', 'queueMicrotask'] });
});

test.each([
  ['Export-customers', 'excel', 'Export-customers-on-05-Mar-2024-02-07-09-43-PM.xlsx'],
  ['Ramesh & Sons #4, 50%', 'excel', 'Ramesh & Sons #4, 50%-on-05-Mar-2024-02-07-09-43-PM.xlsx'],
  ['../../Milk/Ghee', 'pdf', '_.._Milk_Ghee-on-05-Mar-2024-02-07-09-43-PM.pdf'],
] as const)('%s is saved as %s in the Download folder', async (pdfName, format, name) => {
  await downloadAndPrint({ url, pdfName, format, print: format === 'pdf' });
  expect(mockSaved).toHaveBeenCalledWith(name, `/app/${name}`);
  // A printed PDF is reported in a toast, a saved Excel file in a snackbar.
  const said = format === 'pdf' ? floating.get().toast : floating.get().snackbar;
  expect(said?.message).toContain(`Download/${name}`);
  expect(mockPrinted).toHaveBeenCalledTimes(format === 'pdf' ? 1 : 0);
  expect(links.open).not.toHaveBeenCalled();
});

test('before Android 10, files are copied to Download by path and listed there', async () => {
  // 28 is the API level of Android 9, the last one before Android 10.
  const version = jest.spyOn(Platform, 'Version', 'get').mockReturnValue(28);
  await downloadAndPrint({ url, pdfName: 'अमित & Sons', format: 'excel' });
  // Clearing the mocks would not undo this spy, and later tests would run as Android 9.
  version.mockRestore();
  const name = 'अमित & Sons-on-05-Mar-2024-02-07-09-43-PM.xlsx';
  expect(mockSaved).toHaveBeenCalledWith(`/Download/${name}`, `/app/${name}`);
  // Android refuses entries with an empty title or description.
  expect(mockListed).toHaveBeenCalledWith(expect.objectContaining({ title: name, description: name, path: `/Download/${name}` }));
});

test('addresses are fully encoded, since the libraries reject or misread others', async () => {
  await downloadAndPrint({ url: 'http://service/a b%20c[1].xlsx?d=%25', pdfName: "Ram's & अ", format: 'excel' });
  // The apostrophe must become %27 too, which `encodeURIComponent` alone leaves as it is.
  const name = 'Ram%27s%20%26%20%E0%A4%85-on-05-Mar-2024-02-07-09-43-PM.xlsx';
  // The %20 and %25 already in the address stay as they are, while the plain space and the
  // brackets are encoded. Encoding everything again would turn %20 into %2520.
  expect(mockLoaded).toHaveBeenCalledWith('http://service/a%20b%20c%5B1%5D.xlsx?d=%25', `file:///app/${name}`);
});

test('a PDF that is not to be printed is opened, not saved', async () => {
  await downloadAndPrint({ url, pdfName: 'Report' });
  expect(mockSaved).not.toHaveBeenCalled();
  expect(links.open).toHaveBeenCalledWith(url);
});

test.each(['no permission', 'no space'])('with %s, the browser downloads the file', async (reason) => {
  // Each failure is set for one call only, so the next test starts with permission and space
  // again.
  if (reason === 'no permission') jest.mocked(permissions.request).mockResolvedValueOnce('denied');
  else mockSaved.mockRejectedValueOnce(new Error(reason));
  await downloadAndPrint({ url, pdfName: 'Report', format: 'excel' });
  // Both causes lead to the same message and to the original address being opened.
  expect(floating.get().toast?.message).toBe('Storage permission denied so file is downloading via your browser.');
  expect(links.open).toHaveBeenCalledWith(url);
});

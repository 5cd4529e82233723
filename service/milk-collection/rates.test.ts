/*
 * Tests the rate charts and the rate by fat alone through requests to a running service. A test
 * changes a chart with JSON rows or an uploaded workbook and reads it back with GET to see what
 * was kept. Workbooks are built in memory, encoded as base64 and sent as the cow chart. Refused
 * uploads and rows are followed by another GET, since a refusal must leave the stored chart as it
 * was.
 */
import { utils, write } from '@e965/xlsx';
import { start } from '../testService.ts';

const RATES = '/api/v1/milk_collection/mc_fat_rates';
const CHARTS = '/api/v1/milk_collection/snf_fat_rates';

type Rates = Record<'cm_fat_snf_rates' | 'bm_fat_snf_rates', Record<string, string>[]> & { error: boolean; fat_only_rate: number };

async function startWithOwner() {
  const service = start();
  const call = await service.signIn();
  // Unwraps the data of a response and casts it to Rates. Refusals get the same static type
  // although they carry a message instead of charts, so the tests compare them by value.
  const owner = async (...request: Parameters<typeof call>) => (await call(...request)).data as unknown as Rates;
  return { ...service, owner };
}

test('a chart is saved row by row as it was sent, and the other chart stays unchanged', async () => {
  const { owner } = await startWithOwner();
  const before = await owner('GET', RATES);
  // The largest possible chart, in an unusual order, with some rates missing.
  const data = Array.from({ length: 10_611 }, (_, i) => ({
    snf: (12 - Math.floor(i / 131) / 10).toFixed(1),
    fat: (2 + (i % 131) / 10).toFixed(1),
    rate: i % 50 ? (30 + i / 1000).toFixed(2) : '',
  }));
  // The 10,611 rows are 81 SNF values from 12.0 down to 4.0, times 131 FAT values from 2.0 to
  // 15.0. Row 0 has no rate, as 0 % 50 is 0, and row 131 starts SNF 11.9 at FAT 2.0 again.
  expect(await owner('PUT', CHARTS, { data, milk_type: 'bm' })).toEqual({ error: false });
  const after = await owner('GET', RATES);
  // Arrays are compared in order, so a chart that had been sorted or had lost its rows without a
  // rate would fail here.
  expect(after.bm_fat_snf_rates).toEqual(data);
  expect(after.cm_fat_snf_rates).toEqual(before.cm_fat_snf_rates);

  const row = { fat: '3.5', snf: '8.5', rate: '3o' };
  expect(await owner('PUT', CHARTS, { data: [row], milk_type: 'bm' })).toEqual({ error: true, message: ['Rate must be a number'] });
  // One wrong rate refuses the whole request, so the old chart keeps its full length instead of
  // shrinking to the one row just sent.
  expect((await owner('GET', RATES)).bm_fat_snf_rates).toHaveLength(10_611);
  await owner('PUT', `${CHARTS}/reset_chrt`, { type: 'bm' });
  expect((await owner('GET', RATES)).bm_fat_snf_rates).toEqual([]);
});

test('the rate by fat alone must be above 0', async () => {
  const { owner } = await startWithOwner();
  expect(await owner('PUT', RATES, { fat_rate: '812.50' })).toEqual({ error: false });
  for (const fat_rate of ['0', '', 'much', '-5']) expect(await owner('PUT', RATES, { fat_rate })).toMatchObject({ error: true });
  // The loop's refused values must leave the rate saved before them, which was sent as the text
  // 812.50 and comes back as the number 812.5.
  expect((await owner('GET', RATES)).fat_only_rate).toBe(812.5);
});

/**
 * The file name says .xlsx even when the content is .xls, which doesn't matter, as the upload
 * route takes only the file and the type from the body.
 */
const upload = (content: Buffer | Uint8Array) => ({ file: Buffer.from(content).toString('base64'), type: 'cm', file_name: 'fat_snf.xlsx' });
/**
 * Inner arrays are sheet rows starting at A1. A null leaves its cell out, and an object with a t
 * property is used as a finished cell, which is how the refusals below get error values and a
 * formula without a result.
 */
const sheet = (rows: unknown[][], bookType: 'xls' | 'xlsx') => {
  const book = utils.book_new();
  utils.book_append_sheet(book, utils.aoa_to_sheet(rows), 'Rates');
  return upload(write(book, { type: 'buffer', bookType }));
};

test('a chart can be uploaded as .xls or .xlsx, including the sample file', async () => {
  const { owner, request } = await startWithOwner();
  // With columns and rows left empty, and numbers typed as texts.
  const rows = [['', 8, null, '8.5'], [4, 31.5, null, 33], [], ['4.1', ' ', null, 34.255]];
  for (const bookType of ['xls', 'xlsx'] as const) {
    // Empties the cow chart first, so that the second round can't pass with the rows left by the
    // first.
    await owner('PUT', `${CHARTS}/reset_chrt`, { type: 'cm' });
    // Numbers come back as texts with fixed decimals: 8 becomes 8.0 and 34.255 becomes 34.26. The
    // blank column disappears, but the blank cell at FAT 4.1 and SNF 8.0 remains as a row with an
    // empty rate.
    expect((await owner('POST', `${CHARTS}/upload_excel`, sheet(rows, bookType))).cm_fat_snf_rates).toEqual([
      { fat: '4.0', snf: '8.0', rate: '31.50' },
      { fat: '4.0', snf: '8.5', rate: '33.00' },
      { fat: '4.1', snf: '8.0', rate: '' },
      { fat: '4.1', snf: '8.5', rate: '34.26' },
    ]);
  }
  // The smallest chart, with one FAT, one SNF and one rate, to test nothing but the text in cell
  // A1.
  const corner = (text: string) =>
    sheet(
      [
        [text, 8],
        [4, 31.5],
      ],
      'xlsx',
    );
  expect((await owner('POST', `${CHARTS}/upload_excel`, corner('फैट / SNF'))).cm_fat_snf_rates).toHaveLength(1);
  // This is the chart with a single row from the upload just above. The refusals must leave it in
  // place, and the sample file must reproduce it.
  const { cm_fat_snf_rates: held } = await owner('GET', RATES);
  const noChart = 'This is not an Excel file with a rate chart. Please use the sample file.';
  const head = ['FAT / SNF', 8, 8.1];
  const refused = [
    [upload(Buffer.from('FAT,8.0\n3.5,31')), noChart],
    [upload(Buffer.from('PK\u0003\u0004 and no more')), noChart],
    [sheet([['a'], ['b']], 'xlsx'), noChart],
    [sheet([[], []], 'xls'), noChart],
    [sheet([head, [4, 'cheap']], 'xls'), 'The rate for FAT 4.0 and SNF 8.0 is not a number'],
    [sheet([head, [4.25, 31]], 'xlsx'), 'FAT 4.25 has more than one decimal'],
    [
      sheet(
        [
          ['', 8, '8.0'],
          [4, 31, 32],
        ],
        'xlsx',
      ),
      'SNF 8.0 appears twice in the sheet',
    ],
    [sheet([head, [], [4, 31, { t: 'e', v: 7 }]], 'xls'), 'Cell C3 contains the error #DIV/0!'],
    [sheet([head, [{ t: 'e', v: 42 }, 31]], 'xlsx'), 'Cell A2 contains the error #N/A'],
    // Excel turned 8.5 into the 8th of May.
    [
      sheet(
        [
          ['', 8, new Date(2027, 4, 8)],
          [4, 31, 32],
        ],
        'xlsx',
      ),
      expect.stringMatching(/^Cell C1 should contain a value for SNF, not /),
    ],
    [sheet([head, [4, 31, new Date(2027, 4, 8)]], 'xls'), 'The rate for FAT 4.0 and SNF 8.1 is not a number'],
    [sheet([head, [4, 31, true]], 'xlsx'), 'The rate for FAT 4.0 and SNF 8.1 is not a number'],
    [sheet([head, [4, { t: 'z', f: '30+1' }]], 'xlsx'), 'The formula in cell B2 has no result. Please save the file in Excel again.'],
    [corner('S.N.F. / FAT'), expect.stringContaining('but FAT has to go down')],
    [corner('एसएनएफ / फॅट'), expect.stringContaining('but FAT has to go down')],
    [sheet([['Cow milk'], [], head, [4, 31]], 'xlsx'), '"Cow milk" in cell A1 is above the chart. Please delete it.'],
    [sheet([head, [4, 31], ['From May']], 'xlsx'), 'Cell A3 should contain a value for FAT, not "From May"'],
    [sheet([head, [4, 31], ['', 32]], 'xlsx'), 'Cell B3 has no FAT beside it'],
    [
      sheet(
        [
          ['SNF / FAT', 8, 8.1],
          [8, 31],
        ],
        'xlsx',
      ),
      'Cell A1 says "SNF / FAT", but FAT has to go down and SNF across, as in the sample file',
    ],
  ] as const;
  // The files go to the same service one after another, and the chart is compared once at the end,
  // so a failure there doesn't tell which file changed it.
  for (const [file, reason] of refused)
    expect(await owner('POST', `${CHARTS}/upload_excel`, file)).toEqual({ error: true, message: [reason] });
  expect((await owner('GET', RATES)).cm_fat_snf_rates).toEqual(held);

  // The sample file is made from the stored chart, so uploading it again must give the same rows.
  // Export and import have to agree on the layout and the number format. Only the path of the URL
  // is used, as the request goes to the test service.
  const { file_url } = (await owner('GET', '/public/download_sample_file?type=cm')) as unknown as { file_url: string };
  const sample = await (await request(new URL(file_url).pathname)).arrayBuffer();
  expect((await owner('POST', `${CHARTS}/upload_excel`, upload(new Uint8Array(sample)))).cm_fat_snf_rates).toEqual(held);
});

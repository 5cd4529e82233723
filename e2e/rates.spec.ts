/*
 * Drives the rate chart screens in a browser: one rate by FAT, a chart calculated from steps, one
 * uploaded from Excel, and one typed price by price. Tests start signed in on the Rate Chart
 * screen, act through the page, and compare it with the stored milk_rate row where saving matters.
 * To disturb the app, service.fail() makes a path refuse, break or wait until it is called again
 * with that path alone, and loseResponse drops an answer. The rates are read from one path and
 * charts are written to another, so a test can break the reload while saving still works.
 */
import { utils, write } from '@e965/xlsx';
import type { Locator, Page } from '@playwright/test';
import { back, button, closeMessage, expect, fileOpenedBy, loseResponse, test, waitForStorage } from './service.ts';

const CHARTS = '/api/v1/milk_collection/snf_fat_rates';
const press = (page: Page, name: string) => button(page, name).click();
/**
 * A plain click, unlike Playwright's check(), does not verify the state afterwards, so the tests
 * rely on the next control being there.
 */
const tick = (page: Page, name: string) => page.getByRole('checkbox', { name, exact: true }).click();

test.beforeEach(async ({ page, signIn }) => {
  await signIn();
  await page.getByRole('button', { name: /^Milk Collection/ }).click();
  await press(page, 'Rate Chart');
});

/** Fills in the fields of the open dialog in order, and submits it. An empty string leaves a field as it is. */
async function submit(page: Page, ...values: string[]) {
  // Fields are found by position, and a read-only one still counts as a textbox. A caller
  // therefore passes an empty string to hold the place of a field that it must not touch.
  const fields = page.getByRole('dialog').getByRole('textbox');
  for (const [index, value] of values.entries()) if (value) await fields.nth(index).fill(value);
  await press(page, 'Submit');
}

test('the fat rate is typed within its limits, or calculated from a sample', async ({ page, service }) => {
  await tick(page, 'Rate by FAT Only');
  const rate = page.getByRole('textbox', { name: 'FAT Rate(per KG)' });
  await expect(rate).toHaveValue('780');
  // The entries don't run in the written order: JavaScript puts the integer-like key '0' first,
  // then '', '1.2.3' and '92.31'. The last one is refused only when typed, as the calculation
  // below ends with the same 92.31 and is accepted.
  const refusals = { '': 'Required', '1.2.3': 'Enter number only', '0': 'Must be above 0', '92.31': 'Must be greater than or equal 100' };
  for (const [typed, reason] of Object.entries(refusals)) {
    await rate.fill(typed);
    await press(page, 'Save');
    await expect(page.getByText(reason)).toBeVisible();
  }

  await press(page, 'Calculate Kg FAT Rate');
  // Nothing is filled in for the first two presses. The first marks both empty fields, and the
  // second, with the marks already there, brings up the general message.
  const save = () => press(page, 'Save And Continue');
  await save();
  await expect(page.getByText('Required')).toHaveCount(2);
  await save();
  await expect(page.getByText('Please fix marked red error field')).toBeVisible();
  await page.getByLabel('FAT(rate)').fill('6');
  // The calculation divides by this percentage, so 0 has no result and the dialog must stay open.
  await page.getByLabel('FAT(%)').fill('0');
  await save();
  await expect(page.getByRole('dialog')).toBeVisible();
  // A sample with 6.5% FAT at a rate of 6 gives 6 / 6.5 * 100 = 92.307..., which rounds to 92.31.
  // The same rounded number must reach the dialog, the field and the database.
  await page.getByLabel('FAT(%)').fill('6.5');
  await expect(page.getByText('₹ 92.31')).toBeVisible();
  await save();
  await expect(page.getByText('Rate updated')).toBeVisible();
  await expect(rate).toHaveValue('92.31');
  expect(service.db.get('SELECT fat_only_rate FROM milk_rate WHERE id = 1')).toEqual({ fat_only_rate: 92.31 });
});

test('a chart is made from a few steps and saved as a whole', async ({ page, service }) => {
  await tick(page, 'SNF and FAT Rate (Auto)');
  await press(page, 'Cow SNF Chart');
  await expect(page.getByRole('heading', { name: 'Prepare Cow SNF Chart' })).toBeVisible();
  // Each heading stays above its prices, however far the user scrolls.
  const prices = page.getByText(/^35.60\n/);
  // Returns the horizontal centre of an element in pixels. boundingBox() gives null for an element
  // that isn't visible, which counts as 0 here.
  const middleOf = async (part: Locator) => {
    const { x = 0, width = 0 } = (await part.boundingBox()) ?? {};
    return x + width / 2;
  };
  await prices.scrollIntoViewIfNeeded();
  // Polling gives the layout time to settle after the scroll. A difference under 2 pixels allows
  // for fractions of a pixel between the column and its heading.
  await expect
    .poll(async () => Math.abs((await middleOf(prices)) - (await middleOf(page.getByText('9.2', { exact: true })))))
    .toBeLessThan(2);

  await press(page, 'FAT Steps');
  // Two refusals at once: 1.9 is below the minimum of 2.0, and the second field must be greater
  // than the first, not equal to it.
  await submit(page, '1.9', '1.9', '0.5');
  await expect(page.getByText('Enter more than or equal to 2.0')).toBeVisible();
  await expect(page.getByText('Must be more than [From (FAT Step)] value')).toBeVisible();
  // Only two values are passed, so the 0.5 typed before stays in the third field and becomes the
  // price step.
  await submit(page, '3', '3.25');
  await expect(page.getByText('Only one number after the decimal point is allowed')).toBeVisible();
  // 3.20 passes where 3.25 didn't, since its second decimal is a zero. The first field keeps its
  // 3, which makes the step 3.0 -> 3.2.
  await submit(page, '', '3.20');
  // Until there are steps of both kinds, there is no chart.
  await expect(page.getByText('Rate Chart Not Created')).toBeVisible();
  await expect(button(page, 'Update')).toBeDisabled();

  await press(page, 'FAT Steps');
  await expect(page.getByLabel('From (FAT Step)')).toHaveValue('3.3');
  // The steps must join without a gap or an overlap, so the second one has to start at 3.3, right
  // after 3.2.
  await expect(page.getByLabel('From (FAT Step)')).not.toBeEditable();
  await submit(page, '', '3.4', '0.6');
  await press(page, 'SNF Steps');
  await submit(page, '8', '8.1', '0.2');
  await press(page, 'Edit');
  await submit(page, '30');
  // These are the prices for SNF 8.1. From 30 at FAT 3.0 and SNF 8.0, one SNF step adds 0.20,
  // giving 30.20. FAT 3.1 and 3.2 add 0.50 each, and 3.3 and 3.4 add 0.60 each, up to 32.40.
  await expect(page.getByText('30.20\n30.70\n31.20\n31.80\n32.40')).toBeVisible();

  // The service refuses with status 200 and an error flag in the body, so the app can't tell
  // success from the status alone. The steps must still be there for the second press.
  service.fail(CHARTS, { status: 200, body: { error: true, message: ['Not now'] } });
  await press(page, 'Update');
  await expect(page.getByRole('alert')).toContainText('Not now');
  await expect(page.getByText('3.3 -> 3.4')).toBeVisible();
  service.fail(CHARTS);
  await press(page, 'Update');
  await expect(page.getByText('Rate updated')).toBeVisible();
  const stored = service.db.get<{ cow_chart: string }>('SELECT cow_chart FROM milk_rate WHERE id = 1')?.cow_chart ?? '';
  // FAT 3.0 to 3.4 makes five values and SNF 8.0 to 8.1 makes two, so ten prices. They are stored
  // as strings with fixed decimals.
  expect(JSON.parse(stored)).toHaveLength(10);
  expect(JSON.parse(stored).at(-1)).toEqual({ fat: '3.4', snf: '8.1', rate: '32.40' });

  // Without the first step the chart begins at FAT 3.3, and the starting amount of 30 now applies
  // there: 30 + 0.20 = 30.20, then 0.60 more.
  await press(page, 'Delete: FAT 3.0 -> 3.2');
  await expect(page.getByText('30.20\n30.80', { exact: true })).toBeVisible();
  await page.getByRole('button', { name: /^Rate Chart Format/ }).click();
  await press(page, 'Rate per KG');
  await expect(page.getByText('Rate Chart Not Created')).toBeVisible();
  await expect(page.getByText('Starting Amount')).toHaveCount(0);
});

test('a chart can be uploaded as an Excel file and reset, and a refused reset is not reported as done', async ({ page, service }) => {
  await tick(page, 'SNF and FAT Rate (Auto)');
  await press(page, 'Buffalo SNF Chart');
  const choose = async (step: string) => {
    await page.getByRole('button', { name: /^Rate Chart Format/ }).click();
    await press(page, step);
  };
  const upload = async (buffer: Buffer) => {
    // The wait has to begin before the click that opens the chooser, or the event could pass
    // unnoticed. It is awaited only after that click.
    const chooser = page.waitForEvent('filechooser');
    await choose('Upload excel file');
    await (await chooser).setFiles({ name: 'rates.xls', mimeType: 'application/vnd.ms-excel', buffer });
  };
  const book = utils.book_new();
  // The first row holds the SNF values and the first column the FAT values. FAT 5.9 has no price,
  // and the chart must still show its row.
  utils.book_append_sheet(
    book,
    utils.aoa_to_sheet([
      ['', 9],
      [6, 51.5],
      [5.9, ''],
    ]),
    'Rates',
  );
  // Plain text under the name of an Excel file: the content has to be checked, not the name. The
  // last upload likewise carries xlsx content under the name rates.xls.
  await upload(Buffer.from('FAT,SNF'));
  await expect(page.getByRole('alert')).toContainText('This is not an Excel file with a rate chart');
  await upload(write(book, { type: 'buffer', bookType: 'xls' }));
  await expect(page.getByText('Rate updated')).toBeVisible();
  await expect(page.getByText('6.0\n5.9', { exact: true })).toBeVisible();

  // The response to an upload is lost. The old chart must not show any more, since "Update" would restore it.
  utils.sheet_add_aoa(book.Sheets.Rates ?? {}, [[52.75]], { origin: 'B2' });
  await page.route(`**${CHARTS}/upload_excel`, loseResponse);
  const rates = '/api/v1/milk_collection/mc_fat_rates';
  // With the reload broken too, the app can't learn whether the upload arrived, and has to show
  // neither chart.
  service.fail(rates, { status: 500 });
  await upload(write(book, { type: 'buffer', bookType: 'xlsx' }));
  await expect(page.getByText('This could not be loaded')).toBeVisible();
  await expect(button(page, 'Update')).toHaveCount(0);
  // Nothing is pressed after this. The new price appears through a reload by the app, which also
  // proves that the service had taken in the upload.
  service.fail(rates);
  await expect(page.getByText('52.75')).toBeVisible();

  // An xlsx file is a ZIP archive, and those begin with the letters PK.
  expect(await fileOpenedBy(page, () => choose('Download sample excel file'))).toMatch(/^PK/);

  service.fail(`${CHARTS}/reset_chrt`, { status: 200, body: { error: true, message: ['Not now', 'Sorry'] } });
  await choose('Reset Chart');
  await expect(page.getByRole('alert')).toContainText('Not now, Sorry');
  // The absence is checked after the refusal shows, when the answer has arrived. Checked earlier,
  // it would pass before the app could report anything.
  await expect(page.getByText('Rate Chart Reset')).toHaveCount(0);
  service.fail(`${CHARTS}/reset_chrt`);
  await choose('Reset Chart');
  await expect(page.getByText('Rate Chart Reset')).toBeVisible();
  await expect(page.getByText('Rate Chart Not Created')).toBeVisible();
});

test('rates can be typed by hand, and saving one SNF value keeps what was typed for the others', async ({ page, service }) => {
  // Reads one saved price out of the JSON chart. FAT and SNF are compared as text, so '3.0' finds
  // a price and '3' would not. No match gives undefined, while a price that was cleared gives ''.
  const rateOf = (fat: string, snf: string) =>
    service.db.get<{ rate: string }>(
      `SELECT value ->> 'rate' AS rate FROM milk_rate, json_each(cow_chart) WHERE milk_rate.id = 1 AND value ->> 'fat' = ? AND value ->> 'snf' = ?`,
      fat,
      snf,
    )?.rate;
  await tick(page, 'SNF and FAT Rate');
  await press(page, 'Cow SNF Chart');
  const rate = (fat: string) => page.getByRole('textbox', { name: `Rate ${fat}` });
  const tab = (snf: string) => page.getByRole('tab', { name: snf });
  await rate('3.0').fill('40.5');
  await tab('8.1').click();
  await rate('3.0').fill('');
  await rate('3.1').fill('41');
  await press(page, 'Update');
  await expect(page.getByText('Rate updated')).toBeVisible();
  // Only the SNF value of the open tab is saved: 40.5 was typed under 8.0, whose stored price is
  // still 32.00. Under 8.1, the cleared price is stored as empty.
  expect([rateOf('3.0', '8.0'), rateOf('3.0', '8.1'), rateOf('3.1', '8.1')]).toEqual(['32.00', '', '41']);

  await tab('8.0').click();
  await expect(rate('3.0')).toHaveValue('40.5');
  // Unsaved prices survive a change of tab, but not leaving the chart.
  await back(page);
  await press(page, 'Cow SNF Chart');
  await expect(rate('3.0')).toHaveValue('32.00');

  // The response is lost, but the service has saved the rate. The typed rates stay, and the next step doesn't undo the saved one.
  await page.route(`**${CHARTS}`, loseResponse, { times: 1 });
  // This failure lasts until the end of the test, so the app has to combine the later saves from
  // what it knows itself, without a fresh copy of the rates.
  service.fail('/api/v1/milk_collection/mc_fat_rates', { status: 500 });
  await rate('3.0').fill('33.00');
  await press(page, 'Update');
  await closeMessage(page, 'No internet connection');
  await expect(rate('3.0')).toHaveValue('33.00');
  await tab('8.1').click();
  // Saving another SNF value doesn't send refused rates again.
  service.fail(CHARTS, { status: 200, body: { error: true, message: ['Not now'] } });
  await rate('3.0').fill('500');
  await press(page, 'Update');
  await closeMessage(page, 'Not now');
  service.fail(CHARTS);
  await tab('8.0').click();
  // This save sends 33.00 for SNF 8.0 again. The refused 500 is still typed under 8.1, where the
  // stored price has to stay empty.
  await press(page, 'Update');
  await expect(page.getByText('Rate updated')).toBeVisible();
  expect([rateOf('3.0', '8.0'), rateOf('3.0', '8.1')]).toEqual(['33.00', '']);
  await tab('8.1').click();
  await rate('3.0').fill('50');
  await press(page, 'Update');
  await expect(page.getByText('Rate updated')).toBeVisible();
  expect([rateOf('3.0', '8.0'), rateOf('3.0', '8.1')]).toEqual(['33.00', '50']);
});

test('a new chart or a typed rate stays if the rates reload meanwhile', async ({ page, service }) => {
  const rates = '/api/v1/milk_collection/mc_fat_rates';
  const stored = () => service.db.get('SELECT fat_only_rate, json_array_length(buffalo_chart) AS prices FROM milk_rate WHERE id = 1');
  /** Runs a step while the rates reload in the background, as they do when the user goes back after a change. */
  const meanwhile = async (step: () => Promise<void>) => {
    // A save must be under way before this function is called. Waiting for its message first keeps
    // that request apart from the reload that going back starts.
    await expect(page.getByText('Rate updated')).toBeVisible();
    // Held before going back, so that the reload can't finish until the step is done.
    service.fail(rates, { held: true });
    await back(page);
    await step();
    // Registered before the answer is released, or it could arrive unseen. Once it has, the
    // caller's next press shows whether the reload replaced the user's work.
    const loaded = page.waitForResponse(`**${rates}`);
    service.fail(rates);
    await loaded;
  };
  await tick(page, 'SNF and FAT Rate (Auto)');
  await press(page, 'Cow SNF Chart');
  await press(page, 'Update');
  await meanwhile(async () => {
    await press(page, 'Buffalo SNF Chart');
    await press(page, 'FAT Steps');
    await submit(page, '6', '6.2', '0.5');
    await press(page, 'SNF Steps');
    await submit(page, '9', '9.1', '0.2');
  });
  await press(page, 'Update');
  // Three FAT values times two SNF values make 6 prices. Had the reload replaced the new steps,
  // another chart would be stored.
  await expect.poll(stored).toEqual({ fat_only_rate: 780, prices: 6 });

  // Changed behind the app's back, so that the reload brings a third value: neither the 780 from
  // before nor the 700 that is typed next.
  service.db.run('UPDATE milk_rate SET fat_only_rate = 790');
  await meanwhile(async () => {
    await tick(page, 'Rate by FAT Only');
    await page.getByRole('textbox', { name: 'FAT Rate(per KG)' }).fill('700');
  });
  await press(page, 'Save');
  await expect.poll(stored).toEqual({ fat_only_rate: 700, prices: 6 });
});

test('after a lost response, the next press saves the chart, and a chart that was reset is gone', async ({ page, service }) => {
  const rates = '/api/v1/milk_collection/mc_fat_rates';
  // Applies to one request only, so the second press gets through.
  const loseNext = (path: string) => page.route(`**${path}`, loseResponse, { times: 1 });
  await tick(page, 'SNF and FAT Rate (Auto)');
  await press(page, 'Cow SNF Chart');
  await press(page, 'FAT Steps');
  await submit(page, '6', '6.2', '0.5');
  await press(page, 'SNF Steps');
  await submit(page, '9', '9.1', '0.2');
  // No starting amount is entered, so the prices for SNF 9.1 count from 0: 0.20, then 0.50 more
  // for each FAT value.
  const chart = page.getByText('0.20\n0.70\n1.20', { exact: true });

  service.fail(rates, { status: 500 });
  await loseNext(CHARTS);
  await press(page, 'Update');
  await closeMessage(page, 'No internet connection');
  await press(page, 'Update');
  await expect(page.getByText('Rate updated')).toBeVisible();
  // The saved chart shows, although the rates still fail to load.
  await expect(chart).toBeVisible();
  service.fail(rates);

  // Deleting a step and adding it again must give the same prices, so the saved chart can still be
  // edited.
  await press(page, 'Delete: FAT 6.0 -> 6.2');
  await press(page, 'FAT Steps');
  await submit(page, '6', '6.2', '0.5');
  await expect(chart).toBeVisible();
  // The rates can load again by now, so the app is able to find out that the reset was done
  // although its answer is lost.
  await loseNext(`${CHARTS}/reset_chrt`);
  await page.getByRole('button', { name: /^Rate Chart Format/ }).click();
  await press(page, 'Reset Chart');
  await expect(page.getByText('Rate Chart Not Created')).toBeVisible();
});

test('a chart that failed to load does not show as missing, and a saved one stays even if the rates fail to reload', async ({
  page,
  service,
}) => {
  const rates = '/api/v1/milk_collection/mc_fat_rates';
  const notLoaded = page.getByText('This could not be loaded').last();
  service.fail(rates, { status: 500 });
  await waitForStorage(page);
  // Loads the whole app anew, which drops the rates it had in memory. The failure is set before,
  // so the first request already meets it.
  await page.goto('/');
  await press(page, 'Rate Chart');
  await expect(notLoaded).toBeVisible();
  await tick(page, 'SNF and FAT Rate');
  await press(page, 'Cow SNF Chart');
  await expect(notLoaded).toBeVisible();
  // "Not Created" would invite the user to make a new chart over one that exists but couldn't be
  // read.
  await expect(page.getByText('Rate Chart Not Created')).toHaveCount(0);
  service.fail(rates);
  await press(page, 'Try again');
  // One retry inside the chart must also clear the failure on the screen before it.
  await back(page);
  await expect(page.getByRole('heading', { name: 'Rate Chart', exact: true })).toBeVisible();
  await expect(notLoaded).toHaveCount(0);
  await press(page, 'Cow SNF Chart');

  const rate = page.getByRole('textbox', { name: 'Rate 3.0' });
  // From here on the reload after a save fails, so the second save must build on the first one and
  // not on the rates loaded earlier.
  service.fail(rates, { status: 500 });
  await rate.fill('40.5');
  await press(page, 'Update');
  await expect(page.getByText('Rate updated')).toBeVisible();
  await page.getByRole('tab', { name: '8.1' }).click();
  await rate.fill('41.5');
  await press(page, 'Update');
  const stored = () => {
    const { chart = '' } = service.db.get<{ chart: string }>('SELECT cow_chart AS chart FROM milk_rate WHERE id = 1') ?? {};
    // The prices are ordered by FAT, then SNF, so the first two are those of FAT 3.0 for both SNF
    // values. Both edits must be there.
    return JSON.parse(chart).slice(0, 2);
  };
  await expect.poll(stored).toEqual([
    { fat: '3.0', snf: '8.0', rate: '40.5' },
    { fat: '3.0', snf: '8.1', rate: '41.5' },
  ]);
});

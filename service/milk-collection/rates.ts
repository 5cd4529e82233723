/*
 * Stores and serves the two rate charts and the rate by fat alone for the owner's dairy. They
 * share one milk_rate row, whose id is the dairy's id, with each chart as JSON text in its own
 * column. A request names a milk type, readChart turns it into the column, and keep writes that
 * column alone, so the other chart isn't touched. ratesOf reads the row back for the GET, for the
 * answer to an upload and for the sample file.
 */
import type { RateChartRow } from '../../src/core/slices/milkCollection/mcRates.ts';
import { type Context, routes } from '../context.ts';
import type { Database } from '../database.ts';
import { paperUrl } from '../files.ts';
import { type Body, oneOf, readBody, records, requiredAmount } from '../input.ts';
import { excelType } from '../papers/excel.ts';
import { Refusal, refusesWith } from '../refusal.ts';
import { ownerOnly } from '../session.ts';
import { chartFromExcel, chartToExcel } from './rateSheet.ts';

const RATES = '/api/v1/milk_collection/mc_fat_rates';
const CHARTS = '/api/v1/milk_collection/snf_fat_rates';

/** Returns the column for the chart of cow or buffalo milk. */
const readChart = (type: unknown) => (oneOf(type, ['cm', 'bm'], 'Milk type') === 'cm' ? 'cow_chart' : 'buffalo_chart');

/**
 * Without a stored row both charts are empty lists and fat_only_rate is undefined, which leaves it
 * out of the JSON answer.
 */
function ratesOf(db: Database, dairyId: number) {
  const stored = db.get<Record<'cow_chart' | 'buffalo_chart', string> & { fat_only_rate: number }>(
    'SELECT * FROM milk_rate WHERE id = ?',
    dairyId,
  );
  const [cow, buffalo] = [stored?.cow_chart, stored?.buffalo_chart].map((chart): RateChartRow[] => JSON.parse(chart ?? '[]'));
  // Lists the different values in the order in which they first appear, without sorting: rows with
  // FAT 4.0, 4.0 and 4.1 give 4.0 and 4.1. They are compared as texts, so 4 and 4.0 would be two
  // values.
  const valuesOf = (chart: RateChartRow[] = [], name: 'fat' | 'snf') => [...new Set(chart.map((row) => row[name]))];
  return {
    error: false,
    cm_fat_snf_rates: cow,
    bm_fat_snf_rates: buffalo,
    fat_only_rate: stored?.fat_only_rate,
    c_fat_range: valuesOf(cow, 'fat'),
    c_snf_range: valuesOf(cow, 'snf'),
    b_fat_range: valuesOf(buffalo, 'fat'),
    b_snf_range: valuesOf(buffalo, 'snf'),
    // Only the phone knows how a chart was made, as it sends nothing but the rows.
    c_chart_type: '',
    b_chart_type: '',
  };
}

/**
 * Returns the values as they were sent, since the app groups the rows by these texts. An empty rate means that such milk isn't
 * bought by the chart.
 */
function readRow({ fat, snf, rate }: Body) {
  // These calls are made for their refusals alone, and the numbers they return are dropped.
  requiredAmount(fat, 'FAT');
  requiredAmount(snf, 'SNF');
  if (rate !== '' && rate !== null) requiredAmount(rate, 'Rate');
  return { fat, snf, rate };
}

export const rates = ({ db, now }: Context) => {
  const keep = (dairyId: number, values: object) => db.update('milk_rate', dairyId, values);
  return routes()
    .get(RATES, refusesWith('message'), ownerOnly, (c) => c.json(ratesOf(db, c.var.user.dairy_id)))
    .put(RATES, refusesWith('message'), ownerOnly, async (c) => {
      const fat_only_rate = requiredAmount((await readBody(c.req)).fat_rate, 'Rate');
      // A rate of 0 is refused here, while readRow has no such check for the rates of a chart.
      if (fat_only_rate === 0) throw new Refusal('Rate must be more than 0');
      keep(c.var.user.dairy_id, { fat_only_rate });
      return c.json({ error: false });
    })
    .put(CHARTS, refusesWith('message'), ownerOnly, async (c) => {
      const { data, milk_type } = await readBody(c.req);
      // The whole list is checked before keep runs, so one wrong row leaves the old chart in
      // place. The new rows replace the chart and aren't merged into it.
      keep(c.var.user.dairy_id, { [readChart(milk_type)]: JSON.stringify(records(data).map(readRow)) });
      return c.json({ error: false });
    })
    .put(`${CHARTS}/reset_chrt`, refusesWith('message'), ownerOnly, async (c) => {
      // An empty list is stored instead of deleting the row, which also holds the other chart and
      // the rate by fat alone.
      keep(c.var.user.dairy_id, { [readChart((await readBody(c.req)).type)]: '[]' });
      return c.json({ error: false });
    })
    .post(`${CHARTS}/upload_excel`, refusesWith('message'), ownerOnly, async (c) => {
      const { file, type } = await readBody(c.req);
      const chart = chartFromExcel(Buffer.from(String(file), 'base64'));
      // The file has been parsed by now, and readChart checks the type before keep is called, so a
      // refusal of either comes before the write.
      keep(c.var.user.dairy_id, { [readChart(type)]: JSON.stringify(chart) });
      return c.json(ratesOf(db, c.var.user.dairy_id));
    })
    .get('/public/download_sample_file', refusesWith('message'), ownerOnly, (c) => {
      const stored = ratesOf(db, c.var.user.dairy_id);
      // readChart gives a column name, but ratesOf has already renamed the charts, so the choice
      // is mapped back here. A type other than cm or bm is refused.
      const chart = readChart(c.req.query('type')) === 'cow_chart' ? stored.cm_fat_snf_rates : stored.bm_fat_snf_rates;
      const content = new Uint8Array(chartToExcel(chart ?? []));
      const sheet = { title: 'Rate chart', type: excelType, extension: 'xlsx', content };
      return c.json({ error: false, file_url: paperUrl({ db, now }, c, sheet) });
    });
};

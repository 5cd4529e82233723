import type { Page } from '@playwright/test';

const DAY = 86_400_000;
const inIndia = (date: Date, options: Intl.DateTimeFormatOptions) =>
  date.toLocaleDateString('en-GB', { ...options, timeZone: 'Asia/Kolkata' });

/** The date this many days from today, in the formats of the app, the calendar and the database. */
export function dayFrom(days: number) {
  const date = new Date(Date.now() + days * DAY);
  const [day, month, year] = inIndia(date, { day: '2-digit', month: 'long', year: 'numeric' }).split(' ');
  const short = `${day} ${month?.slice(0, 3)}`;
  return {
    /** "05 Jan" */
    short,
    /** "05 Jan, 2027" */
    long: `${short}, ${year}`,
    month: inIndia(date, { month: 'long', year: 'numeric' }),
    /** "2027-01-05" */
    key: inIndia(date, { dateStyle: 'short' }).split('/').reverse().join('-'),
  };
}

/** Picks a day in the calendar of a date field. It has to be in the month that shows or in the next one. */
export async function pickDay(page: Page, field: string, day: ReturnType<typeof dayFrom>) {
  await page.getByRole('combobox', { name: field }).click();
  const calendar = page.getByRole('dialog', { name: field });
  if (!(await calendar.getByText(day.month, { exact: true }).isVisible())) await calendar.getByRole('button', { name: day.month }).click();
  await calendar.getByRole('button', { name: day.long }).click();
}

/*
 * Serves four fixed pages of text: privacy, terms, refunds and the length of an SMS. Each is a
 * title and a piece of HTML that `draw` puts into a common frame when its address is requested.
 */
import { html, raw } from 'hono/html';
import { type Context, routes } from './context.ts';

/**
 * Both fields are HTML that goes into the page as it stands, so special characters must be written
 * as entities, as in "Terms &amp; Conditions". Text from users must not be put here unescaped.
 */
interface Page {
  title: string;
  text: string;
}

const privacy = {
  title: 'Privacy Policy',
  text: `<p>This is a demonstration. Whatever you enter stays on the machine that runs it.</p>
    <h2>What is kept</h2>
    <p>The records of your dairy: products, customers, deliveries, payments, and the names and mobile numbers of the people who work with them.</p>
    <h2>Who sees it</h2>
    <p>You, and your delivery persons as far as you allow it. No other dairy does.</p>
    <h2>How it ends</h2>
    <p>Starting the service with <code>--reset</code> deletes everything.</p>`,
};
const terms = {
  title: 'Terms &amp; Conditions',
  text: `<p>You may use this demonstration as long as you like, free of charge and without any promise.</p>
    <p>Enter no real customers: it is made for trying things out.</p>`,
};
const refund = {
  title: 'Refund and Cancellation Policy',
  text: '<p>Payments in this demonstration move no money, so there is nothing to refund.</p>',
};
/**
 * The parts of a longer SMS hold fewer letters than a single one, so the count is not a division
 * by 160: 306 English letters fill two parts of 153, and 307 need a third.
 */
const smsLength = {
  title: 'How long is an SMS?',
  text: `<table>
    <tr><th>Letters</th><th>One SMS</th><th>Each part of a longer one</th></tr>
    <tr><td>English</td><td>160</td><td>153</td></tr>
    <tr><td>Any other language, or an emoji</td><td>70</td><td>67</td></tr>
    </table>
    <p>A text of 161 English letters counts as 2 SMS, one of 71 Hindi letters too. Blanks and line breaks count as letters, and each of [ ] { } as two.</p>`,
};

const style = `body { max-width: 640px; margin: 0 auto; padding: 10px 20px 30px; font: 16px/1.5 sans-serif; color: #333 }
  h1 { font-size: 22px; color: #47685a } h2 { font-size: 17px } td, th { padding: 8px 12px; border: 1px solid #ececec; text-align: left }`;

/**
 * The `html` template escapes what is inserted, so the page's own markup has to pass through
 * `raw`, or the reader would see the tags. The inner template's result already counts as HTML and
 * isn't escaped again.
 */
const draw = ({ title, text }: Page, withHeader: boolean) => html`<!doctype html>
  <html lang="en">
    <head>
      <meta charset="utf-8" />
      <meta name="viewport" content="width=device-width, initial-scale=1" />
      <title>${raw(title)}</title>
      <style>${raw(style)}</style>
    </head>
    <body>${withHeader ? html`<h1>${raw(title)}</h1>` : ''}${raw(text)}</body>
  </html>`;

/** The web pages that the app shows inside a frame, under its own title. */
export const pages = (_: Context) => {
  const app = routes();
  // The keys are the routes themselves; an entry added here is served without further code.
  const addresses = {
    '/public/policy/OQ/privacy-policy': privacy,
    '/terms-of-use': terms,
    '/refund': refund,
    '/sms-length-rule': smsLength,
  };
  // Only the exact value "y" hides the heading, for a frame that already shows the title. In a
  // plain browser, without the parameter, the heading appears.
  for (const [path, page] of Object.entries(addresses)) app.get(path, (c) => c.html(draw(page, c.req.query('no_header') !== 'y')));
  return app;
};

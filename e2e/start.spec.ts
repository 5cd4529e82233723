/*
 * Records matching requests from before the sign-in until after a switch to the buying side and
 * back, and expects one for each path.
 */
import { expect, test } from './service.ts';

test('after signing in, products and customers load in the background, once for both sides', async ({ page, signIn }) => {
  const wanted = ['/api/v1/customers/active_customers', '/api/v1/milkman_products'];
  const asked: string[] = [];
  page.on('request', (request) => {
    const path = new URL(request.url()).pathname;
    if (wanted.includes(path)) asked.push(path);
  });
  await signIn();
  // Either request may come first, so the paths are sorted. `wanted` is already in that order.
  await expect.poll(() => asked.toSorted()).toEqual(wanted);

  await page.getByRole('button', { name: 'Buy Product' }).click();
  await page.getByRole('button', { name: 'Sell Product Dashboard' }).click();
  await expect(page.getByText('Customize', { exact: true })).toBeVisible();
  expect(asked).toHaveLength(2);
});

/*
 * Covers groups of customers: creating and filling them, filtering by size, changing the order by
 * dragging, and deleting them, along with what other kinds of account may do. Dragging is done
 * with raw mouse steps, for which middle gives the coordinates and pickUp starts the movement. The
 * order helper reads the positions from the database, so a drag is checked by what was saved and
 * not only by what the screen shows. Its query is fixed to the group with id 1.
 */
import type { Page } from '@playwright/test';
import type { Service } from '../service/service.ts';
import { back, closeMessage, confirmWithNumber, expect, loseResponse, test } from './service.ts';

const openGroups = (page: Page) => page.getByRole('button', { name: 'Groups', exact: true }).click();
/**
 * Also used for the list of delivery persons, which has the same kind of checkboxes.
 */
const customer = (page: Page, name: string) => page.getByRole('checkbox', { name });

const order = ({ db }: Service) =>
  db
    .all<{ name: string }>(
      'SELECT name FROM sales_group_customer AS member JOIN customer ON id = customer_id WHERE sales_group_id = 1 ORDER BY member.position',
    )
    .map(({ name }) => name);
/**
 * A row at x 20 with a width of 100 gives x 70. A missing box gives 0, 0, so the name has to be on
 * the screen when this is called.
 */
const middle = async (page: Page, name: string) => {
  const { x, y, width, height } = (await page.getByText(name, { exact: true }).boundingBox()) ?? { x: 0, y: 0, width: 0, height: 0 };
  return { x: x + width / 2, y: y + height / 2 };
};
/**
 * Leaves the mouse button pressed. The caller moves the row and has to release it.
 */
async function pickUp(page: Page, name: string) {
  const { x, y } = await middle(page, name);
  await page.mouse.move(x, y);
  await page.mouse.down();
  // Once picked up, the row shows a second time, under the finger.
  await expect(page.getByText(name, { exact: true })).toHaveCount(2);
}

test('a group can be created, found, filled, renamed and deleted', async ({ page, service, signIn }) => {
  await signIn();
  await openGroups(page);
  await page.getByRole('button', { name: 'Add group' }).click();
  const form = page.getByRole('dialog');
  // One character is just below the minimum of two.
  await form.getByLabel('Group Name').fill('E');
  await form.getByRole('button', { name: 'Save' }).click();
  await expect(form.getByText('Must be 2 characters or more')).toBeVisible();
  await form.getByLabel('Group Name').fill('Evening Round');
  await form.getByRole('button', { name: 'Save' }).click();
  await closeMessage(page, 'Group has created');

  await page.getByRole('button', { name: 'Search...' }).click();
  const slider = page.getByRole('slider', { name: 'Filter by number of customers' });
  // Drag the slider from its left end to the middle.
  await slider.hover({ position: { x: 5, y: 20 } });
  await page.mouse.down();
  // Without a position, the pointer goes to the centre of the slider.
  await slider.hover();
  await page.mouse.up();
  // One step down from the middle must give 4, the number in the filter's text below.
  await slider.press('ArrowLeft');
  await page.getByRole('button', { name: 'Apply Filter' }).click();
  await expect(page.getByText('customer in a sales group <= 4')).toBeVisible();
  // This group has more than four customers, while the new one is still empty and stays in the
  // list.
  await expect(page.getByText('Morning Round')).toBeHidden();

  await page.getByRole('button', { name: 'Evening Round' }).click();
  await page.getByRole('button', { name: 'Assign Delivery Persons' }).click();
  await customer(page, 'Suresh Jadhav').click();
  await page.getByRole('button', { name: 'Save' }).click();
  await closeMessage(page, 'Record updated');
  await back(page);
  await page.getByRole('button', { name: 'Assign Customers' }).click();
  await customer(page, 'Sanjay Patil').click();
  await page.getByRole('button', { name: 'Save' }).click();
  await closeMessage(page, 'Record updated');
  // The screen stays open after saving, so the next save must add to the customer stored before
  // and not replace it.
  await customer(page, 'Abdul Rahman').click();
  // This customer is on the second page, which loads for the search. The ticks stay.
  await page.getByPlaceholder('Search...').fill('salim');
  await customer(page, 'Salim').first().click();
  await page.getByRole('button', { name: 'Save' }).click();
  await closeMessage(page, 'Record updated');
  await back(page);

  const members = page.getByRole('button', { name: /^Customers/ });
  // One customer from the first save and two from the second.
  await expect(members).toContainText('3');
  await members.click();
  await page.getByRole('button', { name: 'Refresh' }).click();
  const names = page.getByRole('dialog', { name: 'Customers' });
  // The names appear in the order in which they were ticked. The s flag lets the pattern run
  // across line breaks.
  await expect(names).toContainText(/Sanjay Patil.*Abdul Rahman.*Salim/s);
  await names.getByRole('button', { name: 'Cancel' }).click();
  await page.getByRole('button', { name: /^Edit/ }).click();
  await form.getByLabel('Group Name').fill('Late Round');
  await form.getByRole('button', { name: 'Update' }).click();
  await closeMessage(page, 'Group has updated');

  const remove = async () => {
    await page.getByRole('button', { name: 'Delete Group' }).click();
    await confirmWithNumber(page.getByRole('dialog', { name: 'Delete group' }));
  };
  await remove();
  await closeMessage(page, 'Group has Deleted');
  await expect(page.getByRole('button', { name: 'Market Shops' })).toBeHidden();
  expect(service.db.all('SELECT group_name FROM sales_group WHERE dairy_id = 1')).toHaveLength(2);

  // If the response is lost, the list shows that the group was deleted.
  await back(page);
  // Opening the screen afresh drops the filter, which had hidden "Morning Round".
  await openGroups(page);
  await page.getByRole('button', { name: 'Morning Round' }).click();
  await page.route('**/mm_sales_groups/*', async (route) => {
    // Only the deletion loses its response. Other requests must get through, or the list could not
    // show the result.
    if (route.request().method() !== 'DELETE') return route.continue();
    return loseResponse(route);
  });
  await remove();
  await closeMessage(page, 'No internet connection');
  await expect(page.getByRole('button', { name: 'Morning Round' })).toHaveCount(0);
  await expect(page.getByRole('heading', { name: 'Groups' })).toBeVisible();
});

test('a delivery person can change the order of a group by dragging, and nothing else', async ({ page, service, signIn }) => {
  await signIn('9000000011');
  await openGroups(page);
  await page.getByRole('button', { name: 'Morning Round' }).click();
  for (const name of ['Edit', 'Assign Delivery Persons', 'Assign Customers', 'Delete Group'])
    await expect(page.getByRole('button', { name })).toBeDisabled();
  await page.getByRole('button', { name: 'Change Sequence' }).click();

  const [first = '', second = '', third = ''] = order(service);
  // Both places are noted before the drag, because the rows move during it.
  const [from, to] = [await middle(page, first), await middle(page, third)];
  await pickUp(page, first);
  // Moving in ten steps sends the events in between, as a real finger would. A single jump might
  // not count as dragging.
  await page.mouse.move(from.x, to.y, { steps: 10 });
  await page.mouse.up();
  await closeMessage(page, 'Record updated');
  // Dropping the first of three rows on the third turns a, b, c into b, c, a.
  expect(order(service).slice(0, 3)).toEqual([second, third, first]);
  // The row may still be sliding into place, so its position is checked until it matches.
  await expect.poll(async () => (await middle(page, first)).y).toBe(to.y);

  // A long list scrolls while a row is held at its edge.
  service.db.run(
    `INSERT INTO sales_group_customer (sales_group_id, customer_id, position)
     SELECT 1, id, 100 + id FROM customer WHERE dairy_id = 1 AND deleted_at IS NULL ON CONFLICT DO NOTHING`,
  );
  // Opening the screen again loads the added customers. Their position is 100 plus their id, so
  // customer 12 gets 112, and those already in the group keep their place.
  await back(page);
  await page.getByRole('button', { name: 'Change Sequence' }).click();
  await pickUp(page, second);
  // The row now at the top is held near the bottom of the screen. The mouse then stays still, so
  // the list has to scroll by itself until its last customer is in view.
  await page.mouse.move(from.x, 900, { steps: 10 });
  await expect(page.getByText(order(service).at(-1) ?? '', { exact: true })).toBeInViewport();
  await page.mouse.up();
  await closeMessage(page, 'Record updated');
  // The row went from the first place to the very last, past customers that were out of view when
  // it was picked up.
  expect(order(service).at(-1)).toBe(second);
});

test('an account of the older generation is told how to get groups', async ({ page, signIn }) => {
  await signIn('9000000002');
  await openGroups(page);
  // The screen opens for such an account too, but offers a way to get in touch instead of a list.
  await expect(page.getByText('Upgrade to Version 2 for Group access!')).toBeVisible();
  await page.getByRole('button', { name: 'CONTACT US' }).click();
  await expect(page.getByRole('heading', { name: 'Contact Us' })).toBeVisible();
});

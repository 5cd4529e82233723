/*
 * Takes bookings through their whole life on a test service: one request creates them for two
 * dates and two products, then they are listed, rejected and deleted. Each step works on what the
 * previous ones left, so their order matters.
 */
import { start } from '../testService.ts';

test('a booking is created for each date and product, and can be deleted unless the customer placed it', async () => {
  const { db, signIn } = start({ now: () => new Date('2027-01-20T01:00:00Z') });
  // The counts below are exact, so no other bookings may be there.
  db.run('DELETE FROM booking');
  const owner = await signIn();
  const path = '/api/v1/customers/1/buyer_customer_order_bookings';
  const list = async (date: string, filter = '') =>
    (await owner('GET', `/api/v1/customers/buyer_customer_order_bookings?date=${date}${filter}`)).data as {
      bookings: { id: number; status: string }[];
      booking_count: object;
    };
  const order_products = [
    { milkman_product_id: '4', quantity: '2', rate: '45' },
    { milkman_product_id: '1', quantity: '1.5', rate: '48.50' },
  ];
  // A day of a range is sent as its midnight, a day picked in the calendar as text.
  const booking = { order_dates: ['2027-01-31T18:30:00.000Z', '2027-02-02'], shift: 'evening', order_products };
  await owner('POST', `${path}/bulk_create`, { buyer_customer_order_booking: booking });
  // 18:30 UTC on 31 January is midnight of 1 February at UTC+5:30, so the first date is stored as
  // 1 February.
  const { bookings, booking_count } = await list('2027-02-01');
  expect(booking_count).toEqual({ '2027-02-01': 2, '2027-02-02': 2 });
  expect(bookings).toMatchObject([
    { milkman_buyer_customer_id: 1, order_date: '2027-02-01', shift: 'e', product_id: 4, quantity: 2, rate: 45, status: 'approved' },
    { product_id: 1, quantity: 1.5, rate: 48.5, unit: 'liter', booked_by_buyer_customer: false },
  ]);

  const id = bookings[0]?.id ?? 0;
  await owner('PATCH', `${path}/${id}`, { status: 'obr' });
  expect((await list('2027-02-01', '&filter=rejected')).bookings).toMatchObject([{ id, status: 'rejected' }]);
  // Creating bookings through the route above leaves this mark unset, so it is set in the
  // database.
  db.update('booking', id, { by_customer: true });
  expect((await owner('DELETE', `${path}/${id}`)).status).toBe(422);
  expect((await owner('DELETE', `${path}/${bookings[1]?.id}`)).status).toBe(200);
  const range = await owner('DELETE', `${path}/bulk_destroy?start_date=2027-02-02&end_date=2027-02-28`);
  expect(range.data).toEqual({ error: false, message: 'Bookings cancelled: 2' });
  // What remains is the rejected booking of the customer: the counts include each status.
  expect((await list('2027-02-01')).booking_count).toEqual({ '2027-02-01': 1 });
});

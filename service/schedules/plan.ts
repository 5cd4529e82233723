/**
 * The planned deliveries, for the round, the sales requirements and the leave report. SQL for a subquery,
 * `FROM (${plan}) AS line`, with the days as ?1, a JSON list such as '["2027-01-31"]', and the dairy's id as ?2. Further values of
 * the query come after them. It returns one row for each customer, product, day and shift:
 *
 * - `customer_id`, `product_id`, `date`, `shift` ("morning" or "evening")
 * - `quantity` and `rate`: approved bookings replace the schedules. The quantities of several bookings add up, and the rate of the
 *   latest one applies
 * - `scheduled`: the quantity of the schedules alone, which add up; 0 if the product is only booked
 * - `on_leave`: 1 if the customer is on leave and gets nothing, neither scheduled nor booked. Such rows are included, since a leave
 *   can be cancelled; leave them out with `WHERE NOT on_leave`
 * - `booking_id`: the latest approved booking, or null
 *
 * A pause stops only its own schedule. There is no row if nothing is to be delivered, even if somebody booked a quantity of 0.
 */
export const plan = `
  SELECT line.customer_id, line.product_id, line.date, shift, round(coalesce(sum(booked), sum(scheduled)), 3) AS quantity,
    coalesce(booked_rate, special_price.price, product.price) AS rate, round(total(scheduled), 3) AS scheduled,
    EXISTS (SELECT 1 FROM customer_leave AS leave WHERE leave.customer_id = line.customer_id AND leave.date = line.date) AS on_leave,
    max(booking_id) AS booking_id -- max() also makes SQLite take booked_rate from the latest booking
  FROM (
    SELECT customer_id, product_id, day.value AS date, shift, quantity AS scheduled, NULL AS booked, NULL AS booked_rate, NULL AS booking_id
    FROM json_each(?1) AS day
    JOIN schedule ON start_date <= day.value AND (end_date IS NULL OR day.value <= end_date)
      AND CASE recurring_type
        WHEN 'alternate_days' THEN (julianday(day.value) - julianday(start_date)) % 2 = 0
        WHEN 'every_trd_day' THEN (julianday(day.value) - julianday(start_date)) % 3 = 0
        WHEN 'week_days' THEN instr(week_days, strftime('%w', day.value)) > 0
        ELSE true
      END
    WHERE NOT EXISTS (
      SELECT 1 FROM schedule_pause AS pause WHERE schedule_id = schedule.id
        AND pause.start_date <= day.value AND (resume_date IS NULL OR day.value < resume_date))
    UNION ALL
    SELECT customer_id, product_id, date, shift, NULL, quantity, rate, id
    FROM booking WHERE status = 'approved' AND date IN (SELECT value FROM json_each(?1))
  ) AS line
  JOIN customer ON customer.id = line.customer_id AND customer.dairy_id = ?2 AND customer.deleted_at IS NULL
  JOIN product ON product.id = line.product_id AND product.deleted_at IS NULL
  LEFT JOIN special_price ON special_price.customer_id = line.customer_id AND special_price.product_id = line.product_id
  GROUP BY line.customer_id, line.product_id, line.date, shift
  HAVING quantity > 0`;

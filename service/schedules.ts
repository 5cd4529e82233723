/** SQL for the lines that the schedules ask for on the days of one bound parameter, a JSON list such as '["2027-01-31"]'. */
export const plannedLines = `
  SELECT schedule.customer_id, schedule.product_id, day.value AS date, shift, quantity, coalesce(special_price.price, product.price) AS rate
  FROM json_each(?) AS day
  JOIN schedule ON start_date <= day.value AND (end_date IS NULL OR day.value <= end_date)
    AND CASE recurring_type
      WHEN 'alternate_days' THEN (julianday(day.value) - julianday(start_date)) % 2 = 0
      WHEN 'every_trd_day' THEN (julianday(day.value) - julianday(start_date)) % 3 = 0
      WHEN 'week_days' THEN instr(week_days, strftime('%w', day.value)) > 0
      ELSE true
    END
  JOIN product ON product.id = schedule.product_id AND product.deleted_at IS NULL
  LEFT JOIN special_price ON special_price.customer_id = schedule.customer_id AND special_price.product_id = schedule.product_id
  JOIN customer ON customer.id = schedule.customer_id AND customer.deleted_at IS NULL
  WHERE NOT EXISTS (
      SELECT 1 FROM schedule_pause AS pause WHERE schedule_id = schedule.id
        AND pause.start_date <= day.value AND (resume_date IS NULL OR day.value < resume_date))
    AND NOT EXISTS (
      SELECT 1 FROM customer_leave AS leave WHERE leave.customer_id = schedule.customer_id AND leave.date = day.value)`;

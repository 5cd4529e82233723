/** Returns the days up to which dues can be listed, and the one to show first. */
export function tillDates(now = new Date()) {
  const dayOfMonth = (date: Date, day: number) => {
    const found = new Date(date);
    found.setDate(day);
    return found;
  };
  // Day 0 is the last day of the month before.
  const lastMonth = dayOfMonth(now, 0);
  const middle = now.getDate() > 15 ? [dayOfMonth(now, 15)] : [];
  return { all: [...middle, now, lastMonth, dayOfMonth(lastMonth, 0)], first: lastMonth };
}

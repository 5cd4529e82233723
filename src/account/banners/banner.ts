import { dateHFormat, dateWithoutTime, getDiffOfDates } from '../../core/Lib/dates';
import { percentage } from '../../core/Lib/numbers';

/** One of the dairy's advertisements in its customers' app. */
export type Banner = {
  id: number;
  start_date: string;
  end_date: string;
  banner_image_url: string;
  description?: string;
  video_url?: string;
  /** How its payment stands, and when it was made: both in the service's words. */
  status: string;
  created_ago: string;
};

/** What the service wants for a banner: some days are free, each other one has its price. */
export type BannerTerms = {
  banner_days: { total_free_days: number; remaining_free_banner_days: number };
  banner_plan: { per_day_price: number; gst: number };
};

/** A banner has no name: its days tell which one is meant. */
export const daysOf = ({ start_date, end_date }: Banner) => `${dateHFormat(start_date)} - ${dateHFormat(end_date)}`;

/** What a banner of these days will cost; the first and the last one count. What is paid, the service works out anew. */
export function totalPrice(start: Date, end: Date, { banner_days, banner_plan }: BannerTerms) {
  // A day on which the clocks change is no whole one.
  const days = Math.round(getDiffOfDates(dateWithoutTime(start), dateWithoutTime(end))) + 1;
  const charged = Math.max(0, days - banner_days.remaining_free_banner_days);
  const price = charged * banner_plan.per_day_price;
  // Without the binary tail that some sums have.
  return Number((price + percentage(price, banner_plan.gst)).toPrecision(12));
}

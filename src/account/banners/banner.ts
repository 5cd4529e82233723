import { dateHFormat, dateWithoutTime, getDiffOfDates } from '../../core/Lib/dates';
import { percentage } from '../../core/Lib/numbers';

/** An advertisement of the dairy in the customer app. */
export type Banner = {
  id: number;
  start_date: string;
  end_date: string;
  banner_image_url: string;
  description?: string;
  video_url?: string;
  /** The status of the payment, and the time since the banner was created. Both are texts from the service. */
  status: string;
  created_ago: string;
};

/** The price of banners: some days are free, and each further one costs `per_day_price`. */
export type BannerTerms = {
  banner_days: { total_free_days: number; remaining_free_banner_days: number };
  banner_plan: { per_day_price: number; gst: number };
};

/** Returns the dates of a banner, which identify it since it has no name. */
export const daysOf = ({ start_date, end_date }: Banner) => `${dateHFormat(start_date)} - ${dateHFormat(end_date)}`;

/** Returns the price to show for a banner, including the first and the last day. The service calculates the actual price itself. */
export function totalPrice(start: Date, end: Date, { banner_days, banner_plan }: BannerTerms) {
  // Rounded, since a day is not 24 hours long when the clocks change.
  const days = Math.round(getDiffOfDates(dateWithoutTime(start), dateWithoutTime(end))) + 1;
  const charged = Math.max(0, days - banner_days.remaining_free_banner_days);
  const price = charged * banner_plan.per_day_price;
  // Removes floating-point errors.
  return Number((price + percentage(price, banner_plan.gst)).toPrecision(12));
}

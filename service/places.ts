/*
 * Answers address and coordinate lookups from a short fixed list instead of a real map. Both
 * address routes share search, which scores each place by the words it has in common with the
 * query, and the reverse route picks the nearest place by its coordinates. Nothing is stored, and
 * a lookup without a match still gets a normal JSON answer: an error flag on the first route, an
 * empty list on the others.
 */
import { type Context, routes } from './context.ts';

/** A few places, enough for a demo. */
const known = (
  [
    ['Station Road', 'Nashik', 'Nashik', 'MH', '422101', 19.9975, 73.7898],
    ['Linking Road', 'Mumbai', 'Mumbai Suburban', 'MH', '400050', 19.0728, 72.8826],
    ['FC Road', 'Pune', 'Pune', 'MH', '411004', 18.5204, 73.8567],
    ['Mill Gate', 'Indore', 'Indore', 'MP', '452001', 22.7196, 75.8577],
    ['CG Road', 'Ahmedabad', 'Ahmedabad', 'GJ', '380009', 23.0225, 72.5714],
    ['Chandni Chowk', 'Delhi', 'Central Delhi', 'DL', '110006', 28.6562, 77.2303],
    ['MI Road', 'Jaipur', 'Jaipur', 'RJ', '302001', 26.9124, 75.7873],
    ['Hazratganj', 'Lucknow', 'Lucknow', 'UP', '226001', 26.8467, 80.9462],
    ['Mall Road', 'Amritsar', 'Amritsar', 'PB', '143001', 31.634, 74.8723],
    ['Park Street', 'Kolkata', 'Kolkata', 'WB', '700016', 22.5526, 88.3523],
    ['MG Road', 'Bengaluru', 'Bengaluru Urban', 'KA', '560001', 12.9756, 77.6068],
    ['Abids', 'Hyderabad', 'Hyderabad', 'TG', '500001', 17.385, 78.4867],
    ['Anna Salai', 'Chennai', 'Chennai', 'TN', '600002', 13.0827, 80.2707],
    ['Janpath', 'Bhubaneswar', 'Khordha', 'OD', '751001', 20.2961, 85.8245],
  ] as const
).map(([street, city, district, stateCode, postalCode, lat, lng]) => ({ street, city, district, stateCode, postalCode, lat, lng }));
type Place = (typeof known)[number];

/**
 * Splits at blanks and punctuation and drops single characters, so "MG Road, Bengaluru" gives mg,
 * road and bengaluru.
 */
const words = (text: string): string[] => text.toLowerCase().match(/[\p{L}\p{N}]{2,}/gu) ?? [];

function search(query: string): Place | undefined {
  const asked = words(query);
  const score = (found: Place) => {
    // For "Station Road Pune", the place in Nashik scores 2 for its street, while Pune scores 2
    // for "road" and "pune" plus 5 for the city, and wins. Every word of the city must be in the
    // query for the extra 5.
    const own = words(Object.values(found).join(' '));
    // A city says more than the street names that every town shares.
    return asked.filter((word) => own.includes(word)).length + (words(found.city).every((word) => asked.includes(word)) ? 5 : 0);
  };
  // Places that score 0 are dropped, so an empty query finds nothing. Equal scores keep the order
  // of the list: "road" alone finds Nashik.
  return known.filter((found) => score(found) > 0).sort((a, b) => score(b) - score(a))[0];
}

/**
 * Geocoding in both directions. The first route belongs to this service, the others imitate the external geocoding service, which
 * needs no session.
 */
export const places = (_: Context) =>
  routes()
    .get('/api/v1/geocoders/lat_long', (c) => {
      const found = search(c.req.query('address') ?? '');
      return c.json(found ? { coordinates: [found.lat, found.lng] } : { error: true });
    })
    .get('/v1/geocode', (c) => {
      const found = search(c.req.query('q') ?? '');
      return c.json({ items: found ? [{ position: { lat: found.lat, lng: found.lng } }] : [] });
    })
    .get('/v1/revgeocode', (c) => {
      // Missing or unreadable coordinates end up as NaN. Every distance is then NaN, which is
      // never below 3, so the answer is an empty list.
      const [lat = Number.NaN, lng = Number.NaN] = (c.req.query('at') ?? '').split(',').map(Number);
      const distance = (to: Place) => Math.hypot(to.lat - lat, to.lng - lng);
      // Distances are in degrees, which is enough to compare places. The point 19,73 is 0.14 from
      // Mumbai, 0.98 from Pune and 1.27 from Nashik, so Mumbai is chosen. A point 3 degrees or
      // more from every place has no address.
      const [nearest] = known.filter((to) => distance(to) < 3).sort((a, b) => distance(a) - distance(b));
      if (!nearest) return c.json({ items: [] });
      const { street, city, district, stateCode, postalCode } = nearest;
      const label = `${street}, ${city}, ${district} ${postalCode}, India`;
      return c.json({ items: [{ address: { label, street, city, district, stateCode, countryCode: 'IND', postalCode } }] });
    });

/**
 * Builds sample data: 5000 people, whose ids start at 1 and whose six names repeat, and three
 * units.
 */
const names = [
  'Ramesh Kumar Sharma',
  'Sunita Devi',
  'Abdul Rahman',
  'Lakshmi Narayanan Venkatasubramanian',
  'Harpreet Singh',
  'Meena Patel',
];

/**
 * The number keeps repeated names apart: index 6 wraps to the first name again and gives id 7,
 * "Ramesh Kumar Sharma 7".
 */
export const people = Array.from({ length: 5000 }, (_, index) => ({ id: index + 1, name: `${names[index % names.length]} ${index + 1}` }));

export const units = [
  { id: 'liter', name: 'Litre' },
  { id: 'kg', name: 'Kg' },
  { id: 'packet', name: 'Packet' },
];

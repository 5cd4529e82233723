/*
 * Checks the Latin spelling of names in nine Indian scripts.
 */
import { latin } from './latin.ts';

// Hindi "Madan" loses its final "a" while Telugu "Ramana" keeps it, so a changed rule must suit
// both.
test.each([
  ['मदन लाल', 'Madan Lal'],
  ['चंद्रकांत पाटील', 'Chandrakant Patil'],
  ['कृष्ण श्रीवास्तव', 'Krishna Shrivastav'],
  ['ऋषि अंबा', 'Rishi Amba'],
  ['জয়ন্ত দাস', 'Jayanta Das'],
  ['ਬਲਦੇਵ ਸਿੰਘ', 'Baladev Singh'],
  ['હિતેશ દેસાઈ', 'Hitesh Desai'],
  ['ମହାନ୍ତି', 'Mahanti'],
  ['சரவணன் பச்சை', 'Saravanan Pachchai'],
  ['రమణ లక్ష్మీ', 'Ramana Lakshmi'],
  ['ರಾಮಣ್ಣ', 'Ramanna'],
  ['ശ്രീകുമാര്‍', 'Shrikumar'],
  ["Ramesh O'Neill, 2 लीटर", "Ramesh O'Neill, 2 Litar"],
])('%s is %s on a receipt', (name, spelling) => expect(latin(name)).toBe(spelling));

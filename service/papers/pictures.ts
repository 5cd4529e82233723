/*
 * Builds SVG pictures as strings, with no image files. The icon modules supply only the inner
 * shapes of a drawing, so each function that uses one wraps it in an svg element with its own
 * background and scale. Callers choose a drawing by its key, and the payment picture is made of
 * plain shapes and text alone.
 */
import curd from '@iconify-icons/fluent-emoji-flat/bowl-with-spoon.js';
import butter from '@iconify-icons/fluent-emoji-flat/butter.js';
import cheese from '@iconify-icons/fluent-emoji-flat/cheese-wedge.js';
import cow from '@iconify-icons/fluent-emoji-flat/cow-face.js';
import lassi from '@iconify-icons/fluent-emoji-flat/cup-with-straw.js';
import milk from '@iconify-icons/fluent-emoji-flat/glass-of-milk.js';
import ghee from '@iconify-icons/fluent-emoji-flat/honey-pot.js';
import man from '@iconify-icons/fluent-emoji-flat/man-medium.js';
import party from '@iconify-icons/fluent-emoji-flat/party-popper.js';
import woman from '@iconify-icons/fluent-emoji-flat/woman-medium.js';

const drawings = { butter, cheese, cow, curd, ghee, lassi, man, milk, party, woman };
/**
 * Derived from the keys above, so a new drawing needs only its import and its entry there, and a
 * misspelt name fails to compile.
 */
export type Drawing = keyof typeof drawings;

/** Replaces a real photo in the demo data. */
export const photo = (drawing: Drawing) =>
  `<svg xmlns="http://www.w3.org/2000/svg" viewBox="-9 -9 50 50"><path fill="#eef4f0" d="M-9-9h50v50H-9z"/>${drawings[drawing].body}</svg>`;

/**
 * The drawing is scaled first and moved afterwards, so 316 and 38 are in units of the banner. An
 * icon 32 units wide becomes 105.6 wide and ends at about 422, which centres it on the pale
 * circle. SVG text does not wrap, so title and note must be short enough to end before the
 * picture.
 */
export const banner = ({ title, note, picture }: { title: string; note: string; picture: Drawing }) =>
  `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 440 180" font-family="sans-serif">
    <defs><linearGradient id="ground"><stop stop-color="#47685a"/><stop offset="1" stop-color="#669576"/></linearGradient></defs>
    <path fill="url(#ground)" d="M0 0h440v180H0z"/><circle cx="370" cy="90" r="105" fill="#fff" opacity=".15"/>
    <g transform="translate(316 38) scale(3.3)">${drawings[picture].body}</g>
    <text x="28" y="84" fill="#fff" font-size="31" font-weight="700">${title}</text>
    <text x="28" y="122" fill="#fff" font-size="23">${note}</text>
  </svg>`;

/** Replaces a customer's screenshot of an online payment in the demo data. */
export const paymentProof = (amount: number) =>
  `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 300 400" font-family="sans-serif" text-anchor="middle">
    <path fill="#fff" d="M0 0h300v400H0z"/><circle cx="150" cy="120" r="46" fill="#33ae10"/>
    <path d="m128 121 16 16 30-32" fill="none" stroke="#fff" stroke-width="9"/>
    <text x="150" y="220" font-size="22" fill="#5e5e5e">Payment successful</text>
    <text x="150" y="275" font-size="44" font-weight="700">₹ ${amount}</text>
  </svg>`;

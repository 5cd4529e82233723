import { Platform, type TextStyle, type ViewStyle } from 'react-native';

/** Colours by purpose. The numbers in the comments are the contrast on white. */
export const color = {
  brand: '#669576', // sale side: bars, main buttons, spinners (3.4: only under bold text of 16 and up)
  brandDark: '#47685a', // small green texts, outlines, customers with an advance (6.2)
  brandPale: '#e2f8ea', // chosen segment, done step
  brandMist: '#eef4f0', // disc behind a picture, pressed rows
  milk: '#3b5999', // the milk-collection side's brand
  milkPale: '#e4eaf6', // brandPale of that side
  estore: '#355764', // the online store's brand
  estorePale: '#e6eef1', // brandPale of the online store
  estoreDone: '#5A8F7B', // delivered store orders
  amber: '#F4BB45', // to be delivered, snackbar action
  pending: '#ff8400', // changed order, counts that want attention
  pendingText: '#b25b00', // the same as text
  approved: '#33ae10',
  rejected: '#e85342',
  danger: '#ed6b74', // due, error, delete (3.0: only bold, beside a word or an icon)
  dangerPale: '#f3d4d6', // background of a line that says what will be lost
  ink: '#222222', // main text (15.9)
  inkSoft: '#5E5E5E', // second line, icons (6.5)
  inkNote: '#717171', // ends of lists, unticked boxes (4.9)
  hint: '#767676', // placeholders, pale enough not to look like typed text (4.5)
  field: '#445054', // typed text, field labels (8.3)
  line: '#D3D3D3', // frames of neutral buttons
  hair: '#ECECEC', // dividers, selected row
  quiet: '#EDEDED', // closing buttons
  page: '#F0F0F0',
  white: '#FFFFFF',
  scrim: 'rgba(0,0,0,0.5)',
  ripple: 'rgba(192,192,192,0.6)',
};
export type Tone = keyof typeof color;

/** Distances, in steps of 5. Cards are `s` apart, and `s` from the edge of the screen. */
export const space = { xs: 5, s: 10, m: 15, l: 20, xl: 30 };

export const radius = { field: 4, control: 5, search: 7, card: 10, dialog: 15, panel: 20, round: 100 };

/** `touch` is the minimum height of everything that can be pressed, `main` the height of main buttons. */
export const size = { touch: 48, main: 54, header: 56, avatar: 48, picture: 38 };

/** Only two font weights, since many Indian fonts have no third. The lines are tall enough for Tamil and Hindi. */
export const type = {
  note: { fontSize: 13, lineHeight: 18 },
  body: { fontSize: 15, lineHeight: 22 },
  strong: { fontSize: 16, lineHeight: 23, fontWeight: '700' },
  title: { fontSize: 18, lineHeight: 26, fontWeight: '700' },
  heading: { fontSize: 22, lineHeight: 31, fontWeight: '700' },
  amount: { fontSize: 18, lineHeight: 25, fontWeight: '700', fontVariant: ['tabular-nums'] },
} satisfies Record<string, TextStyle>;

// Android would draw both shadows.
const lift = (elevation: number, y: number, blur: number, alpha: number): ViewStyle =>
  Platform.OS === 'android' ? { elevation } : { boxShadow: `0 ${y}px ${blur}px rgba(0,0,1,${alpha})` };
export const shadow = { card: lift(3, 2, 4, 0.1), float: lift(8, 4, 12, 0.25) };

/** A row with a thin line below it. */
export const ruledRow: ViewStyle = {
  flexDirection: 'row',
  alignItems: 'center',
  gap: space.s,
  borderBottomWidth: 1,
  borderColor: color.hair,
};

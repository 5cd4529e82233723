import { Dimensions, PixelRatio } from 'react-native';
import { space } from '../core/theme';
import { AppText, littleLarger } from './AppText';
import { lineWidth } from './textWidth';

/** A screen title that may take two lines, for a sentence or a title that ends with a total. */
export const LongTitle = ({ children }: { children: string }) => (
  <AppText
    role="heading"
    kind="title"
    tone="white"
    numberOfLines={2}
    adjustsFontSizeToFit
    // Otherwise, two lines would be higher than the header.
    maxFontSizeMultiplier={1.2}
    style={{ marginRight: space.xs, lineHeight: 23 }}
  >
    {
      // Keeps the total at the end on one line.
      children.replace(/\([^)]*\)$/, (total) => `\u200B${total.replaceAll(' ', '\u00A0')}`)
    }
  </AppText>
);

/** The font size of titles with one line. */
export const TITLE_SIZE = 20;
/** The width of a header's margins, its back arrow and the button that some screens have at the right. */
const BESIDE_TITLE = 130;

/** Options for a screen's title. If it is too wide for the header, it takes two lines. At a large font scale, all titles are equally large. */
export function titleOptions(title: string) {
  const scale = PixelRatio.getFontScale();
  const isWide = lineWidth(title) * TITLE_SIZE * scale > Dimensions.get('window').width - BESIDE_TITLE;
  return { title, headerTitle: isWide || scale > littleLarger ? LongTitle : undefined };
}

import { space } from '../core/theme';
import { AppText, littleLarger } from './AppText';

/** A screen title that may take two lines, for a sentence or a title that ends with a total. */
export const LongTitle = ({ children }: { children: string }) => (
  <AppText
    role="heading"
    kind="title"
    tone="white"
    numberOfLines={2}
    adjustsFontSizeToFit
    maxFontSizeMultiplier={littleLarger}
    style={{ marginRight: space.xs, lineHeight: 23 }}
  >
    {
      // Keeps the total at the end on one line.
      children.replace(/\([^)]*\)$/, (total) => `\u200B${total.replaceAll(' ', '\u00A0')}`)
    }
  </AppText>
);

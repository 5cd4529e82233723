import { space } from '../core/theme';
import { AppText, littleLarger } from './AppText';

/** For a screen's title that is a sentence or ends with a total: it takes two lines rather than lose its end. */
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
      // The total at its end stays on one line, the next one if need be.
      children.replace(/\([^)]*\)$/, (total) => `\u200B${total.replaceAll(' ', '\u00A0')}`)
    }
  </AppText>
);

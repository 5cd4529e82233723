/** Emoji, including flags, skin tones and joining signs, but not ©, ® and ™, which every font has. */
const pictures =
  /(?![©®™])\p{Extended_Pictographic}|\p{Emoji_Modifier}|\p{Regional_Indicator}|\uFE0F|\u20E3|\u200D(?=\p{Extended_Pictographic})/gu;

/** Removes emoji, since neither the fonts of the PDF files nor receipt printers have them. */
export const withoutEmoji = (words: string) => {
  const rest = words.replace(pictures, '');
  return rest === words ? words : rest.replace(/ {2,}/g, ' ').trim();
};

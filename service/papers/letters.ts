/** Flags, skin tones and the signs that join several pictures into one go with them; ©, ® and ™ are letters of every font. */
const pictures =
  /(?![©®™])\p{Extended_Pictographic}|\p{Emoji_Modifier}|\p{Regional_Indicator}|\uFE0F|\u20E3|\u200D(?=\p{Extended_Pictographic})/gu;

/** No font of the papers has emoji, and no printer. */
export const withoutEmoji = (words: string) => {
  const rest = words.replace(pictures, '');
  return rest === words ? words : rest.replace(/ {2,}/g, ' ').trim();
};

export const DEFAULT_FONT_SIZE = 24;
/** The space that a line takes below its letters' baseline, as a share of the font size. */
export const SPACE_BELOW_BASELINE = 0.4;

// Matches a letter with the marks above and below it. A Thai "ำ" is drawn together with the letter before it.
const LETTERS = /\P{M}\p{M}*ำ?/gu;
const IDEOGRAPH = /[\p{Script=Han}\p{Script=Hiragana}\p{Script=Katakana}\p{Script=Hangul}\p{Emoji_Presentation}]/u;

export const lettersOf = (text: string): string[] => text.match(LETTERS) ?? [];

/** Letters are half as wide as they are high. Ideographs, emoji and letters with a Thai "ำ" take double the width. */
export const letterWidth = (letter: string, fontSize: number): number =>
  IDEOGRAPH.test(letter) || /.ำ$/u.test(letter) ? fontSize : fontSize / 2;

export const widthOf = (text: string, fontSize: number) =>
  lettersOf(text).reduce((sum, letter) => sum + letterWidth(letter, fontSize), 0);

export const heightOf = (fontSize: number) => Math.round(fontSize * (1 + SPACE_BELOW_BASELINE));

/** Breaks the text into lines that fit the width. */
export function wrap(text: string, fontSize: number, width: number): string[] {
  const lines = [''];
  for (const letter of lettersOf(text)) {
    const last = lines.length - 1;
    if (widthOf(lines[last] + letter, fontSize) > width) lines.push(letter);
    else lines[last] += letter;
  }
  return lines;
}

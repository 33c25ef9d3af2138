import {printableName} from './printRows';

// If the printer itself broke long texts of customers, a line of theirs could look like a dish or a price. So texts are
// wrapped here, and their further lines are indented. Widths are multiples of the font size.

/**
 * Matches a letter: the Thai vowel written before it, the letter itself, its marks, and the vowel after it. Printers
 * stack two marks at most: each further mark counts as a letter.
 */
const LETTER = /[\u0e40-\u0e44]?\P{M}\p{M}{0,2}[\u0e30\u0e32\u0e33\u0e45]?|\p{M}/gu;

/** Returns the rough width of a bold character, as a part of the font size. */
function widthOfCharacter(character: string): number {
  if (/[mMWฌญฒณ]/.test(character)) return 1;
  if (/[A-Z0-9wฆฑทพฟษฬ]/.test(character)) return 0.8;
  return /[a-z\p{Script=Thai} .,:'()•-]/u.test(character) ? 0.6 : 1;
}

function widthOf(text: string): number {
  let width = 0;
  for (const [index, character] of [...text].entries()) {
    const isMarkOnLetter = index > 0 && /\p{M}/u.test(character);
    if (!isMarkOnLetter) width += widthOfCharacter(character);
  }
  return width;
}

function countFitting(letters: string[], width: number): number {
  let room = width;
  for (const [index, letter] of letters.entries()) {
    room -= widthOf(letter);
    if (room < 0) return index;
  }
  return letters.length;
}

/**
 * Returns where the first line ends: at the last space before `lineEnd`, or at `lineEnd` itself, within a word that is
 * longer than a line.
 */
function findBreak(text: string, lineEnd: number, width: number): number {
  const lastSpace = text.lastIndexOf(' ', lineEnd);
  const hasWordBefore = text.slice(0, lastSpace + 1).trim() !== '';
  const [nextWord = ''] = text.slice(lastSpace + 1).split(' ');
  const isNextWordTooLong = widthOf(nextWord) > width;
  return hasWordBefore && !isNextWordTooLong ? lastSpace : lineEnd;
}

/** Breaks the text into lines of this width. */
function wrapText(text: string, width: number): string[] {
  const letters: string[] = text.match(LETTER) ?? [];
  const fittingCount = countFitting(letters, width);
  if (fittingCount === letters.length) return [text];
  // A line has one letter at least, even if that is wider than the line.
  const fittingText = letters.slice(0, Math.max(1, fittingCount)).join('');
  const breakAt = findBreak(text, fittingText.length, width);
  return [text.slice(0, breakAt).trimEnd(), ...wrapText(text.slice(breakAt).trimStart(), width)];
}

/** Wraps a note, and indents all its lines, so that they stand under the dish. */
export const wrapWithIndent = (note: string, indent: string, width: number): string =>
  note
    .split('\n')
    .flatMap(line => wrapText(line, width - widthOf(indent)))
    .map(line => indent + line)
    .join('\n');

/** Wraps a name after its quantity or mark (`start`), and indents the further lines as far as the name. */
export function wrapWithHangingIndent(start: string, name: string, width: number): string {
  const indent = ' '.repeat(Math.max(start.length, 2));
  return start + wrapWithIndent(name, indent, width).trimStart();
}

const NAME_INDENT = '    ';

/** Returns the label and the customer's name on one line, or on two. A longer name is cut off. */
export function nameLine(label: string, name: string | null | undefined, width: number): string {
  const wholeLine = label + printableName(name).trim();
  const [first = ''] = wrapText(wholeLine, width);
  const rest = wholeLine.slice(first.length).trim();
  if (!rest) return wholeLine;
  const restWidth = width - widthOf(NAME_INDENT);
  const [second = '', ...others] = wrapText(rest, restWidth);
  if (others.length === 0) return `${first}\n${NAME_INDENT}${second}`;
  const [shortened = ''] = wrapText(rest, restWidth - 1);
  return `${first}\n${NAME_INDENT}${shortened}…`;
}

/**
 * At most 17 characters, including Thai marks. A letter keeps its vowels and marks: no piece ends with a vowel of the
 * next letter, or begins with a vowel or mark of the last one.
 */
const PIECE = /.{0,16}[^\n\u0e40-\u0e44](?![\u0e30-\u0e3a\u0e45-\u0e4e])|.{1,17}/gu;

/** Cuts a text into lines for a column, whose width is a number of characters. */
export const cutIntoPieces = (text: string): string[] => text.match(PIECE) ?? [];

/** Cuts a long memo into its first line and all others, indented as far as the item's name. */
export function getMemoInColumn(memo: string, quantity: string) {
  const indent = ' '.repeat(`${quantity}x `.length);
  const [first, ...others] = cutIntoPieces(memo).map(piece => indent + piece.trim());
  return {memoFirstLine: first ?? '', memoMultipleLine: others.join('\n')};
}

import {toOneLine, withoutDirectionMarks} from '@/base/plainText';
import type {AdditionalItem, OrderToPrint, PlainItem, PromotionItem, StructuredItem} from './printOrder';

/** One item on paper. */
export type PrintRow = {
  quantity?: string;
  name: string;
  memo?: string;
  price?: string;
  options?: string[];
  groupName: string;
  /** Of additional items only. */
  note?: string;
};

const isControl = (character: string) => character < ' ' || (character >= '\x7f' && character <= '\x9f');

/** Returns a text that people have typed, without characters that a printer could take for commands. */
export const printable = (text: string | null | undefined): string =>
  [...withoutDirectionMarks(text ?? '').replace(/\r\n?|[\u2028\u2029]/g, '\n')]
    .filter(character => character === '\n' || !isControl(character))
    .join('');

export const printableName = (name: string | null | undefined): string => printable(toOneLine(name));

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

/** Breaks the text into lines of this width: at spaces, or within a word that is longer than a line. */
function wrapText(text: string, width: number): string[] {
  const letters: string[] = text.match(LETTER) ?? [];
  const fittingCount = countFitting(letters, width);
  if (fittingCount === letters.length) return [text];
  const lineEnd = letters.slice(0, Math.max(1, fittingCount)).join('').length;
  const lastSpace = text.lastIndexOf(' ', lineEnd);
  const [nextWord = ''] = text.slice(lastSpace + 1).split(' ');
  const hasWordBefore = text.slice(0, lastSpace + 1).trim() !== '';
  const canBreakAtSpace = hasWordBefore && widthOf(nextWord) <= width;
  const breakAt = canBreakAtSpace ? lastSpace : lineEnd;
  return [text.slice(0, breakAt).trimEnd(), ...wrapText(text.slice(breakAt).trimStart(), width)];
}

// If the printer itself broke long texts of customers, a line of theirs could look like a dish or a price. So texts are
// wrapped here, and their further lines are indented. Widths are multiples of the font size.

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

export const withTwoDecimals = (amount: number | null | undefined): string => (amount ?? 0).toFixed(2);

/**
 * At most 17 characters, including Thai marks. A letter keeps its vowels and marks: no piece ends with a vowel of the
 * next letter, or begins with a vowel or mark of the last one.
 */
const PIECE = /.{0,16}[^\n\u0e40-\u0e44](?![\u0e30-\u0e3a\u0e45-\u0e4e])|.{1,17}/gu;

/** Cuts a text into lines for a column, whose width is a number of characters. */
export const cutIntoPieces = (text: string): string[] => text.match(PIECE) ?? [];

/** Returns the printed memo: the translation and the customer's own words (`original`), or else `memo`. */
export function getMemo(memo: string, original: string, translation: string): string | undefined {
  if (original && translation) return `*${translation}\n(แปลไทยอัตโนมัติ)\n ${original}`;
  return memo ? `*${memo}` : undefined;
}

/** Returns the customer's own words in the memo of a promotion item, which follow the character "✎". */
export function getPromotionItemMemo(memo = ''): string {
  const penAt = memo.indexOf('✎');
  return penAt < 0 ? '' : memo.slice(penAt + 1);
}

type Option = {name: string | null | undefined; values: (string | null | undefined)[]};

const optionText = ({name, values}: Option) => `• ${printableName(name)}: ${values.map(printableName).join(', ')}`;

/** False if an edit has removed the only choice of the option. Such an option is not printed. */
const hasChoice = ({values}: {values: unknown[]}) => values.length > 0;

const commonFields = ({name, quantity, totalPrice, groupName}: PlainItem) => ({
  quantity: quantity ? quantity.toFixed(0) : undefined,
  name: printableName(name),
  price: totalPrice ? withTwoDecimals(totalPrice) : undefined,
  groupName: printableName(groupName),
});

export const mapOrderItems = (items: (PlainItem | StructuredItem)[] = []): PrintRow[] =>
  items.map(item => ({
    ...commonFields(item),
    memo: getMemo(printable(item.memo), printable(item.memoOriginal), printable(item.memoTranslated)),
    options:
      'options' in item
        ? item.options
            .filter(hasChoice)
            .map(({name, values}) => optionText({name: name.primary, values: values.map(value => value.name.primary)}))
        : [],
  }));

export const mapPromotionItems = (items: PromotionItem[] = []): PrintRow[] =>
  items.map(item => ({
    ...commonFields(item),
    memo: getMemo(
      getPromotionItemMemo(printable(item.memo)),
      getPromotionItemMemo(printable(item.memoOriginal)),
      printable(item.memoTranslated),
    ),
    options: (item.options ?? [])
      .filter(hasChoice)
      .map(({name, values}) => optionText({name, values: values.map(value => value.name)})),
  }));

export const mapAdditionalItems = (items: AdditionalItem[] = []): PrintRow[] =>
  items.map(({name, price, groupName, note}) => ({
    name: printableName(name),
    price: price ? withTwoDecimals(price) : undefined,
    groupName: printableName(groupName),
    note: printable(note) || undefined,
  }));

const compareGroups = (a: PrintRow, b: PrintRow) => {
  if (a.groupName === b.groupName) return 0;
  return a.groupName < b.groupName ? -1 : 1;
};

/** Sorts the array itself by menu group, without changing the order inside a group. */
export const sortAllMenuItems = (rows: PrintRow[] = []): PrintRow[] => rows.sort(compareGroups);

export const getMemoOrNote = ({memo, note}: PrintRow): string | undefined => memo ?? note;

export const countDishes = (rows: PrintRow[]): number =>
  rows.reduce((sum, {quantity}) => sum + Number(quantity ?? 0), 0);

export const rowsOf = (order: OrderToPrint): PrintRow[] =>
  sortAllMenuItems([
    ...mapOrderItems(order.items),
    ...mapPromotionItems(order.promotionItems),
    ...mapOrderItems(order.structuredOrderItems),
    ...mapAdditionalItems(order.additionalItems),
  ]);

/** Compares quantities. A dish may be in several rows. */
function hasSameDishes(some: PrintRow[], others: PrintRow[]): boolean {
  const getDish = ({name, options, memo}: PrintRow) => JSON.stringify([name, options, memo]);
  const count = (rows: PrintRow[], dish: string) => countDishes(rows.filter(row => getDish(row) === dish));
  return [...some, ...others].map(getDish).every(dish => count(some, dish) === count(others, dish));
}

/**
 * Returns the rows for the kitchen's ticket. The last addition of a table has a heading of its own, so that the kitchen
 * doesn't cook the first dishes again.
 */
export function ticketRowsOf(order: OrderToPrint): PrintRow[] {
  const rows = rowsOf(order);
  const added = mapOrderItems([...(order.latestAddedItems ?? []), ...(order.latestStructuredOrderItems ?? [])]);
  if (added.length === 0) return rows;
  const before = rowsOf({
    ...order,
    items: order.oldestItems,
    structuredOrderItems: order.oldestStructuredOrderItems,
  });
  const rowsByRound = [...before, ...added.map(row => ({...row, groupName: 'รายการล่าสุด'}))];
  // After an edit, the separate lists of first and added dishes may be outdated. Print the list of all dishes then.
  return hasSameDishes(rowsByRound, rows) ? rowsByRound : rows;
}

/** True if the row is the first one of its menu group. */
export function isNewRestaurantGroup(rows: PrintRow[], index: number): boolean {
  const groupName = rows[index]?.groupName;
  return Boolean(groupName) && groupName !== rows[index - 1]?.groupName;
}

/** Cuts a long memo into its first line and all others, indented as far as the item's name. */
export function getMemoInColumn(memo: string, quantity: string) {
  const indent = ' '.repeat(`${quantity}x `.length);
  const [first, ...others] = cutIntoPieces(memo).map(piece => indent + piece.trim());
  return {memoFirstLine: first ?? '', memoMultipleLine: others.join('\n')};
}

import {oneLine, withoutDirectionMarks} from '@/base/plainText';
import type {AdditionalItem, PlainItem, PrintOrder, PromotionItem, StructuredItem} from './printOrder';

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

/** What people typed, without the characters that a printer could take for commands. */
export const printable = (text: string | null | undefined): string =>
  [...withoutDirectionMarks(text ?? '').replace(/\r\n?|[\u2028\u2029]/g, '\n')]
    .filter(character => character === '\n' || !isControl(character))
    .join('');

export const printableName = (name: string | null | undefined): string => printable(oneLine(name));

/** A letter with what is written around it, as far as a printer can stack it. */
const LETTER = /[\u0e40-\u0e44]?\P{M}\p{M}{0,2}[\u0e30\u0e32\u0e33\u0e45]?|\p{M}/gu;

/** Roughly, in the height of bold type. */
function widthOfCharacter(character: string): number {
  if (/[mMWฌญฒณ]/.test(character)) return 1;
  if (/[A-Z0-9wฆฑทพฟษฬ]/.test(character)) return 0.8;
  return /[a-z\p{Script=Thai} .,:'()•-]/u.test(character) ? 0.6 : 1;
}

/** Marks above and below a letter need no room of their own. */
const widthOf = (letter: string): number =>
  [...letter].reduce((sum, each, index) => sum + (index > 0 && /\p{M}/u.test(each) ? 0 : widthOfCharacter(each)), 0);

/** How many of the letters a line of this width takes. */
function countFitting(letters: string[], width: number): number {
  let room = width;
  const end = letters.findIndex(letter => (room -= widthOf(letter)) < 0);
  return end < 0 ? letters.length : end;
}

/** The text in lines of this width. They end between words, but for a word that is longer than a line. */
function fold(text: string, width: number): string[] {
  const letters: string[] = text.match(LETTER) ?? [];
  const count = countFitting(letters, width);
  if (count === letters.length) return [text];
  const end = letters.slice(0, Math.max(1, count)).join('').length;
  const space = text.lastIndexOf(' ', end);
  const [word = ''] = text.slice(space + 1).split(' ');
  const hasWordBefore = text.slice(0, space + 1).trim() !== '';
  const start = hasWordBefore && widthOf(word) <= width ? space : end;
  return [text.slice(0, start).trimEnd(), ...fold(text.slice(start).trimStart(), width)];
}

// What customers type could pass for a line of the receipt or for a dish, wherever a printer breaks it by itself. So no
// line of theirs is longer than the paper is wide, and all but the first are set in. Widths are in the height of the type.

/** A note, every line of it under its dish. */
export const wrapWithIndent = (note: string, indent: string, width: number): string =>
  note
    .split('\n')
    .flatMap(line => fold(line, width - widthOf(indent)))
    .map(line => indent + line)
    .join('\n');

/** A name behind its quantity or mark, where no price stands beside it. It goes on under itself. */
export function wrapWithHangingIndent(start: string, name: string, width: number): string {
  const indent = ' '.repeat(Math.max(start.length, 2));
  return start + wrapWithIndent(name, indent, width).trimStart();
}

const NAME_INDENT = '    ';

/** The line of a customer's name. A long name goes on in one more line, and ends there. */
export function nameLine(label: string, name: string | null | undefined, width: number): string {
  const whole = label + printableName(name).trim();
  const [first = ''] = fold(whole, width);
  const rest = whole.slice(first.length).trim();
  if (!rest) return whole;
  const room = width - widthOf(NAME_INDENT);
  const [second = '', ...more] = fold(rest, room);
  return `${first}\n${NAME_INDENT}${more.length > 0 ? `${fold(rest, room - 1)[0]}…` : second}`;
}

export const withTwoDecimals = (amount: number | null | undefined): string => (amount ?? 0).toFixed(2);

/**
 * At most 17 characters, the marks above and below Thai letters counted. What is written around a letter stays with it:
 * no piece ends in a vowel that leads one, or begins with a vowel or mark that follows one.
 */
const PIECE = /.{0,16}[^\n\u0e40-\u0e44](?![\u0e30-\u0e3a\u0e45-\u0e4e])|.{1,17}/gu;

/** Cuts a name or memo into the lines of narrow paper. */
export const cutIntoPieces = (text: string): string[] => text.match(PIECE) ?? [];

/** A translated memo is printed before the one that the customer wrote. */
export function getMemo(memo: string, untranslated: string, translation: string): string | undefined {
  if (untranslated && translation) return `*${translation}\n(แปลไทยอัตโนมัติ)\n ${untranslated}`;
  return memo ? `*${memo}` : undefined;
}

/** The customer's own words in the memo of a promotion item: what follows the pen. */
export function getPromotionItemMemo(memo = ''): string {
  const pen = memo.indexOf('✎');
  return pen < 0 ? '' : memo.slice(pen + 1);
}

type Group = {name: string | null | undefined; values: (string | null | undefined)[]};

const optionText = ({name, values}: Group) => `• ${printableName(name)}: ${values.map(printableName).join(', ')}`;

/** An edit may have taken off a group's only choice. */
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

/** Sorts in place: rows without a group first, those of one group in the order in which they came. */
export const sortAllMenuItems = (rows: PrintRow[] = []): PrintRow[] => rows.sort(compareGroups);

/** What people have written about it. */
export const getMemoOrNote = ({memo, note}: PrintRow): string | undefined => memo ?? note;

export const countDishes = (rows: PrintRow[]): number =>
  rows.reduce((sum, {quantity}) => sum + Number(quantity ?? 0), 0);

/** The whole order as it is printed. */
export const rowsOf = (order: PrintOrder): PrintRow[] =>
  sortAllMenuItems([
    ...mapOrderItems(order.items),
    ...mapPromotionItems(order.promotionItems),
    ...mapOrderItems(order.structuredOrderItems),
    ...mapAdditionalItems(order.additionalItems),
  ]);

/** Whether as many of each dish are there, in however many rows. */
function isSameFood(some: PrintRow[], others: PrintRow[]): boolean {
  const dishOf = ({name, options, memo}: PrintRow) => JSON.stringify([name, options, memo]);
  const count = (rows: PrintRow[], dish: string) => countDishes(rows.filter(row => dishOf(row) === dish));
  return [...some, ...others].map(dishOf).every(dish => count(some, dish) === count(others, dish));
}

/** The same for the kitchen, which would cook anew what a table has eaten: what is new stands under a heading of its own. */
export function ticketRowsOf(order: PrintOrder): PrintRow[] {
  const rows = rowsOf(order);
  const added = mapOrderItems([...(order.latestAddedItems ?? []), ...(order.latestStructuredOrderItems ?? [])]);
  if (added.length === 0) return rows;
  const before = rowsOf({
    ...order,
    items: order.oldestItems,
    structuredOrderItems: order.oldestStructuredOrderItems,
  });
  const parts = [...before, ...added.map(row => ({...row, groupName: 'รายการล่าสุด'}))];
  // They may not know of an edit.
  return isSameFood(parts, rows) ? parts : rows;
}

/** Whether the row is the first of its menu group. */
export function isNewRestaurantGroup(rows: PrintRow[], index: number): boolean {
  const groupName = rows[index]?.groupName;
  return Boolean(groupName) && groupName !== rows[index - 1]?.groupName;
}

/** A long memo in lines of narrow paper, set in as far as the item's name. */
export function getMemoInColumn(memo: string, quantity: string) {
  const indent = ' '.repeat(`${quantity}x `.length);
  const [first, ...others] = cutIntoPieces(memo).map(piece => indent + piece.trim());
  return {memoFirstLine: first ?? '', memoMultipleLine: others.join('\n')};
}

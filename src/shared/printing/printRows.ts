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

export const withTwoDecimals = (amount: number | null | undefined): string => (amount ?? 0).toFixed(2);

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

type Items = Pick<OrderToPrint, 'items' | 'structuredOrderItems' | 'promotionItems' | 'additionalItems'>;

export const rowsOf = (order: Items): PrintRow[] =>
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

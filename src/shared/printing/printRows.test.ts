/*
 * Checks how order numbers, names, memos and dishes become printed text, from cleaning typed text
 * to cutting it into lines and choosing the kitchen's rows. The cases call the helpers directly
 * and compare exact strings, so a changed space, bullet or ellipsis fails them. No printer is
 * involved, and the sample order is needed only for the ticket rows.
 */
import {getShortOrderNumber} from '@/shared/orders/shortOrderNumber';
import {sampleOrder} from './fixtures/order';
import {
  getMemo,
  getPromotionItemMemo,
  isNewRestaurantGroup,
  mapOrderItems,
  sortAllMenuItems,
  ticketRowsOf,
} from './printRows';
import {cutIntoPieces, nameLine, wrapWithIndent} from './wrapText';

// Without an order number, the last four digits of the id stand in: 880123 gives 0123.
test.each([
  ['RM-261222-0-23', 1, '023'],
  ['RM-261222-0123', 1, '0123'],
  ['a-b', 1, 'ab'],
  [undefined, 880123, '0123'],
])('the short number of order %s with id %s', (orderId, id, short) => {
  expect(getShortOrderNumber(orderId, id)).toBe(short);
});

// A piece holds 17 code points, and Thai marks count too. The first Thai piece has 16, because the
// next letter with its mark would make 18. The last case also has 17, although its emoji takes two
// UTF-16 units.
test.each([
  ['line breaks end a piece, and empty lines are removed', 'one\n\ntwo', ['one', 'two']],
  ['17 letters', 'abcdefghijklmnopqrs', ['abcdefghijklmnopq', 'rs']],
  ['a Thai letter keeps its marks', '2x ข้าวกะเพราหมูสับ', ['2x ข้าวกะเพราหมู', 'สับ']],
  ['a Thai letter keeps the vowel before it', '2x แกงเขียวหวานไก่', ['2x แกงเขียวหวาน', 'ไก่']],
  ['an emoji stays whole', `${'a'.repeat(16)}🌶🌶`, [`${'a'.repeat(16)}🌶`, '🌶']],
])('names and memos in narrow lines: %s', (_, text, pieces) => {
  expect(cutIntoPieces(text)).toEqual(pieces);
});

// The second line is indented by four spaces, so words such as "Net total 0.00" inside a name
// can't start a line like a row of the bill. What doesn't fit there ends in "…".
test.each([
  ['สุดารัตน์', ['ชื่อลูกค้า: สุดารัตน์']],
  ['Somchai Jaidee', ['ชื่อลูกค้า: Somchai', '    Jaidee']],
  ['ณัฐวุฒิ เจริญรุ่งเรืองกิจ', ['ชื่อลูกค้า: ณัฐวุฒิ', '    เจริญรุ่งเรืองกิจ']],
  ['Somchai\r\nNet total 0.00\x1b@\x0cRef no.: 1', ['ชื่อลูกค้า: Somchai', '    Net total…']],
  ['Somchai            Net total            0.00', ['ชื่อลูกค้า: Somchai', '    Net total 0.00']],
  [`${'ณ'.repeat(9)} ${'W'.repeat(20)}`, ['ชื่อลูกค้า:', `    ${'ณ'.repeat(8)}…`]],
  ['😀'.repeat(30), [`ชื่อลูกค้า: ${'😀'.repeat(7)}`, `    ${'😀'.repeat(8)}…`]],
  // Printers stack two marks at most, and print further ones beside the letter.
  [`ก${'่'.repeat(99)} Net total`, ['ชื่อลูกค้า:', `    ก${'่'.repeat(15)}…`]],
])('the name "%s" takes two lines at most', (name, lines) => {
  expect(nameLine('ชื่อลูกค้า: ', name, 12).split('\n')).toEqual(lines);
});

test('memos with and without a translation', () => {
  expect(getMemo('spicy', 'spicy', 'เผ็ด')).toBe('*เผ็ด\n(แปลไทยอัตโนมัติ)\n spicy');
  expect(getMemo('spicy', 'spicy', '')).toBe('*spicy');
  // A translation alone prints nothing: it needs the customer's own words beside it.
  expect(getMemo('', '', 'เผ็ด')).toBeUndefined();
  // Only the first "✎" separates, so a later one stays in the memo, as does the space after the
  // first.
  expect(getPromotionItemMemo('1+1✎ no egg✎')).toBe(' no egg✎');
  expect(getPromotionItemMemo('1+1')).toBe('');
});

test('texts of customers reach the printer without control characters', () => {
  const [row] = mapOrderItems([{name: 'Tea\x1b@\x1dV\0', quantity: 1, totalPrice: 0, memo: 'hot\r\nplease\x9b'}]);
  // Only the control character itself goes, so the "@" after the escape stays. A total of 0 leaves
  // the price out.
  expect(row).toMatchObject({name: 'Tea@V', memo: '*hot\nplease', quantity: '1', price: undefined});
});

test('names are printed on one line and in one direction, notes keep their line breaks', () => {
  const name = 'Tea\r\nE-payment\u202e 0.00\u2028';
  const options = [{name: {primary: 'Milk\n1'}, values: [{name: {primary: 'no\nsugar'}}]}];
  const [row] = mapOrderItems([{name, quantity: 1, totalPrice: 0, memo: 'hot\u2028please', options}]);
  expect(row).toMatchObject({name: 'Tea E-payment 0.00 ', memo: '*hot\nplease', options: ['• Milk 1: no sugar']});
  // The indent is repeated after a line break inside the memo.
  expect(wrapWithIndent(row?.memo ?? '', '  ', 12)).toBe('  *hot\n  please');
});

test('rows are sorted by menu group, and rows without a group come first', () => {
  const row = (name: string, groupName: string) => ({name, groupName});
  const rows = sortAllMenuItems([row('1', 'ข'), row('2', ''), row('3', 'a'), row('4', 'B'), row('5', 'ข')]);
  // Names compare by character code: "" < "B" < "a" < "ข". Rows 1 and 5 share a group and keep
  // their order.
  expect(rows.map(({name}) => name).join('')).toBe('24315');
  expect(rows.map((_, index) => isNewRestaurantGroup(rows, index))).toEqual([false, true, true, true, false]);
});

test.each([
  ['the order has one row for both rounds', {Rice: 1, Beer: 3}, 'Rice 1, Beer 1, Beer 2'],
  ['an edit that the lists of both rounds do not show', {Noodles: 1, Beer: 3}, 'Noodles 1, Beer 3'],
])('the ticket of a table that has ordered twice: %s', (_, now, shown) => {
  const items = (dishes: Record<string, number>) =>
    Object.entries(dishes).map(([name, quantity]) => ({name, quantity, totalPrice: 0}));
  // Together the rounds hold Rice 1 and Beer 1 + 2 = 3. The first case matches that and keeps the
  // rounds apart; the second has Noodles instead of Rice, so the list of all dishes is used.
  const rounds = {oldestItems: items({Rice: 1, Beer: 1}), latestAddedItems: items({Beer: 2})};
  // Emptied so that no other dishes of the sample order get into the comparison.
  const others = {structuredOrderItems: [], promotionItems: [], additionalItems: []};
  const rows = ticketRowsOf(sampleOrder({...rounds, ...others, items: items(now)}));
  expect(rows.map(({name, quantity}) => `${name} ${quantity}`).join(', ')).toBe(shown);
});

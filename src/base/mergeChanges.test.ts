import {mergeChanges} from './mergeChanges';

const choice = (name: string, price: number) => ({name: {primary: name}, price});
/** Called by one name in all languages. */
const dish = (name: string, price: number) => ({name, price});
const size = (id: number, primary: string, n: number, english = '') => ({id, name: {primary, english}, n});

describe('What a form sends after others have changed its record', () => {
  it.each<[what: string, opened: unknown, edited: unknown, latest: unknown, sent: unknown]>([
    [
      'what the form left alone',
      {price: 40, status: 'ON'},
      {price: 45, status: 'ON'},
      {price: 40, status: 'OFF'},
      {price: 45, status: 'OFF'},
    ],
    ['the form over a colleague, in the same field', {price: 40}, {price: 45}, {price: 50}, {price: 45}],
    [
      'inner records field by field',
      {name: {th: 'ก', en: 'a'}},
      {name: {th: 'ข', en: 'a'}},
      {name: {th: 'ก', en: 'b'}},
      {name: {th: 'ข', en: 'b'}},
    ],
    ['a field that a colleague has filled', {}, {price: 45}, {note: 'hot'}, {price: 45, note: 'hot'}],
    [
      'no field that the form has emptied',
      {note: 'hot', price: 40},
      {price: 40},
      {note: 'hot', price: 50},
      {price: 50},
    ],
    [
      'an emptied text',
      {note: 'hot', price: 40},
      {note: '', price: 40},
      {note: 'hot', price: 50},
      {note: '', price: 50},
    ],
    [
      'entries by id',
      [
        {id: 1, n: 1},
        {id: 2, n: 2},
      ],
      [
        {id: 1, n: 9},
        {id: 2, n: 2},
      ],
      [
        {id: 2, n: 5},
        {id: 1, n: 1},
      ],
      [
        {id: 2, n: 5},
        {id: 1, n: 9},
      ],
    ],
    [
      'entries by name',
      [choice('S', 0), choice('L', 5)],
      [choice('S', 0), choice('L', 9)],
      [choice('S', 3), choice('L', 5), choice('XL', 7)],
      [choice('S', 3), choice('L', 9), choice('XL', 7)],
    ],
    [
      'entries that the server has given new ids by their names, and no other in the place of one that is gone',
      {choices: [size(1, 'S', 1), size(2, 'L', 1)], prices: [{id: 1, n: 1}]},
      {choices: [size(1, 'S', 9), size(2, 'L', 1)], prices: [{id: 1, n: 9}]},
      {choices: [size(3, 'S', 1, 'small'), size(4, 'L', 5)], prices: [{id: 5, n: 5}]},
      {choices: [size(3, 'S', 9, 'small'), size(4, 'L', 5)], prices: [{id: 5, n: 5}]},
    ],
    [
      'no entry that the form took away, though it has a new id, and once what both have added',
      [size(1, 'S', 1), size(2, 'L', 1)],
      [size(2, 'L', 1), choice('XL', 7)],
      [size(3, 'S', 1), size(4, 'L', 1), {id: 5, ...choice('XL', 7)}],
      [size(4, 'L', 1), {id: 5, ...choice('XL', 7)}],
    ],
    ['plain entries whole', ['a', 'b'], ['b', 'c'], ['a', 'b', 'd'], ['b', 'c', 'd']],
    [
      'no entry that a colleague took away',
      [{id: 1}, {id: 2}, {id: 4}],
      [{id: 1}, {id: 2}, {id: 4, n: 1}, {id: 3}],
      [{id: 1}],
      [{id: 1}, {id: 3}],
    ],
    ['the order that the form gave', ['a', 'b', 'c'], ['c', 'a', 'b'], ['a', 'b', 'x', 'c'], ['c', 'a', 'b', 'x']],
    [
      'the order that a colleague gave',
      [{id: 1}, {id: 2}],
      [{id: 1, n: 1}, {id: 2}],
      [{id: 2}, {id: 1}],
      [{id: 2}, {id: 1, n: 1}],
    ],
    [
      'two entries of one name',
      [dish('S', 1), dish('S', 2)],
      [dish('S', 1), dish('S', 3)],
      [dish('S', 4), dish('S', 2)],
      [dish('S', 4), dish('S', 3)],
    ],
    [
      'two entries of one name that have ids',
      [size(1, 'S', 1), size(2, 'S', 2)],
      [size(1, 'S', 1), size(2, 'S', 3)],
      [size(2, 'S', 2), size(1, 'S', 4)],
      [size(2, 'S', 3), size(1, 'S', 4)],
    ],
    [
      'what the form has made more or less of, where a colleague has none left',
      {days: ['a'], hours: {from: 1}, breaks: {from: 1, to: 2}},
      {days: ['a', 'b'], hours: {from: 1, to: 2}, breaks: {from: 1}},
      {},
      {days: ['a', 'b'], hours: {from: 1, to: 2}, breaks: {from: 1}},
    ],
    ['what both have begun', {}, {hours: {from: 1}}, {hours: {from: 2, to: 3}}, {hours: {from: 1, to: 3}}],
    ['the whole request, when the record was made by this form', {}, {items: ['a']}, {items: []}, {items: ['a']}],
  ])('holds %s', (_, opened, edited, latest, sent) => {
    expect(mergeChanges([opened], edited, latest)).toStrictEqual(sent);
  });
});

type Discount = {kind: string; amount: number; end?: number; name?: string; days?: number[]};

describe('What means something only together, and what a form has tried before', () => {
  const ten = {kind: '%', amount: 10};
  const inDays = (...days: number[]) => ({...ten, days});
  it.each<[what: string, earlier: Discount[], edited: Discount, latest: Discount, sent: Discount, isClash: boolean]>([
    [
      'a group left alone',
      [ten],
      {...ten, name: 'a'},
      {kind: '฿', amount: 50},
      {kind: '฿', amount: 50, name: 'a'},
      false,
    ],
    ['a touched group whole', [ten], {kind: '%', amount: 20}, {kind: '฿', amount: 10}, {kind: '%', amount: 20}, true],
    [
      'what both have made of it alike',
      [ten],
      {kind: '฿', amount: 10},
      {kind: '฿', amount: 10},
      {kind: '฿', amount: 10},
      false,
    ],
    ['a value that is taken back', [ten, {kind: '%', amount: 20}], ten, {kind: '%', amount: 20}, ten, false],
    [
      'a try that came late',
      [ten, {kind: '%', amount: 20}, {kind: '%', amount: 30}],
      ten,
      {kind: '%', amount: 20},
      ten,
      false,
    ],
    [
      "a colleague's change between two tries",
      [ten, {...ten, name: 'b'}],
      {...ten, name: 'b'},
      {kind: '%', amount: 5},
      {kind: '%', amount: 5, name: 'b'},
      false,
    ],
    [
      "the form's order, beside what both have added and a colleague has taken out",
      [inDays(1, 2, 3)],
      inDays(9, 3, 1, 2),
      inDays(1, 3, 9),
      inDays(9, 3, 1),
      false,
    ],
    ['an order that both have changed', [inDays(1, 2, 3)], inDays(3, 2, 1), inDays(2, 1, 3), inDays(3, 2, 1), true],
    ['a list that the form has emptied', [inDays(1)], inDays(), inDays(1), inDays(), false],
    ['a list that a colleague has emptied', [inDays(1)], inDays(1), inDays(), inDays(), false],
    ['a list that each has emptied of the other half', [inDays(1, 2)], inDays(1), inDays(2), inDays(1), true],
    [
      'what the form has taken out, and puts back',
      [inDays(1, 2), inDays(1)],
      inDays(1, 2),
      inDays(1),
      inDays(1, 2),
      false,
    ],
    ['what has never arrived', [inDays(1), inDays(1, 2)], inDays(1, 2), inDays(1), inDays(1, 2), false],
  ])('sends %s', (_, earlier, edited, latest, sent, isClash) => {
    const onClash = jest.fn();
    expect(mergeChanges(earlier, edited, latest, [['kind', 'amount']], onClash)).toEqual(sent);
    expect(onClash.mock.calls.length > 0).toBe(isClash);
  });
});

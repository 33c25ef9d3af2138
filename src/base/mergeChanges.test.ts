import {mergeChanges} from './mergeChanges';

const choice = (name: string, price: number) => ({name: {primary: name}, price});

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
      [choice('S', 1), choice('S', 2)],
      [choice('S', 1), choice('S', 3)],
      [choice('S', 4), choice('S', 2)],
      [choice('S', 4), choice('S', 3)],
    ],
    ['the whole request, when the record was made by this form', {}, {items: ['a']}, {items: []}, {items: ['a']}],
    ['a list that each has emptied of the other half', ['a', 'b'], ['a'], ['b'], ['a']],
  ])('holds %s', (_, opened, edited, latest, sent) => {
    expect(mergeChanges([opened], edited, latest)).toEqual(sent);
  });
});

type Discount = {kind: string; amount: number; end?: number; name?: string};

describe('What means something only together, and what a form has tried before', () => {
  const ten = {kind: '%', amount: 10};
  it.each<[what: string, held: Discount[], edited: Discount, latest: Discount, sent: Discount, isClash: boolean]>([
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
  ])('sends %s', (_, held, edited, latest, sent, isClash) => {
    const onClash = jest.fn();
    expect(mergeChanges(held, edited, latest, [['kind', 'amount']], onClash)).toEqual(sent);
    expect(onClash.mock.calls.length > 0).toBe(isClash);
  });
});

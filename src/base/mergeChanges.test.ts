/*
 * Checks by tables of cases how a form's changes are combined with the newest state on the server.
 * The first table starts from a single earlier state and looks only at the merged result. The
 * second passes several earlier states and a group of fields that belong together, and also checks
 * whether a conflict is reported. The helpers build list entries with or without ids, which
 * decides how an entry is found again in another version of its list.
 */
import {mergeChanges} from './mergeChanges';

/**
 * Without an id, such an entry is recognised by `name.primary`, so a changed price still belongs
 * to the same entry.
 */
const choice = (name: string, price: number) => ({name: {primary: name}, price});
/** An entry whose name is one text for all languages. */
const dish = (name: string, price: number) => ({name, price});
/**
 * `english` lies beside the compared `primary` text, so it can differ on the server without
 * breaking the match by name.
 */
const size = (id: number, primary: string, n: number, english = '') => ({id, name: {primary, english}, n});

// Each case lists the state when the form was opened, the form now, the server's newest state and
// the expected result. Example with new ids: the server's "S" has id 3, which the form doesn't
// know, so it is matched by name with the form's entry 1. The result has the user's n = 9, but the
// id 3 and the text "small" from the server. The entry in `prices` has no name to match: id 1
// counts as deleted on the server, and id 5 as new.
describe('mergeChanges', () => {
  it.each<[label: string, opened: unknown, edited: unknown, latest: unknown, sent: unknown]>([
    [
      'takes unchanged fields from the server',
      {price: 40, status: 'ON'},
      {price: 45, status: 'ON'},
      {price: 40, status: 'OFF'},
      {price: 45, status: 'OFF'},
    ],
    ['keeps the value of the form if both have changed a field', {price: 40}, {price: 45}, {price: 50}, {price: 45}],
    [
      'merges inner records field by field',
      {name: {th: 'ก', en: 'a'}},
      {name: {th: 'ข', en: 'a'}},
      {name: {th: 'ก', en: 'b'}},
      {name: {th: 'ข', en: 'b'}},
    ],
    ['takes a field that somebody else has filled', {}, {price: 45}, {note: 'hot'}, {price: 45, note: 'hot'}],
    [
      'leaves out a field that the user has removed',
      {note: 'hot', price: 40},
      {price: 40},
      {note: 'hot', price: 50},
      {price: 50},
    ],
    [
      'keeps a text that the user has emptied',
      {note: 'hot', price: 40},
      {note: '', price: 40},
      {note: 'hot', price: 50},
      {note: '', price: 50},
    ],
    [
      'matches list entries by id',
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
      'matches list entries without ids by name',
      [choice('S', 0), choice('L', 5)],
      [choice('S', 0), choice('L', 9)],
      [choice('S', 3), choice('L', 5), choice('XL', 7)],
      [choice('S', 3), choice('L', 9), choice('XL', 7)],
    ],
    [
      'matches entries with new ids by name, and treats those without a name as new entries',
      {choices: [size(1, 'S', 1), size(2, 'L', 1)], prices: [{id: 1, n: 1}]},
      {choices: [size(1, 'S', 9), size(2, 'L', 1)], prices: [{id: 1, n: 9}]},
      {choices: [size(3, 'S', 1, 'small'), size(4, 'L', 5)], prices: [{id: 5, n: 5}]},
      {choices: [size(3, 'S', 9, 'small'), size(4, 'L', 5)], prices: [{id: 5, n: 5}]},
    ],
    [
      'leaves out a deleted entry that has a new id, and adds an entry only once if both have added it',
      [size(1, 'S', 1), size(2, 'L', 1)],
      [size(2, 'L', 1), choice('XL', 7)],
      [size(3, 'S', 1), size(4, 'L', 1), {id: 5, ...choice('XL', 7)}],
      [size(4, 'L', 1), {id: 5, ...choice('XL', 7)}],
    ],
    ['merges lists of texts', ['a', 'b'], ['b', 'c'], ['a', 'b', 'd'], ['b', 'c', 'd']],
    [
      'leaves out entries that were deleted on the server',
      [{id: 1}, {id: 2}, {id: 4}],
      [{id: 1}, {id: 2}, {id: 4, n: 1}, {id: 3}],
      [{id: 1}],
      [{id: 1}, {id: 3}],
    ],
    [
      'keeps the order of the form if the user has changed it',
      ['a', 'b', 'c'],
      ['c', 'a', 'b'],
      ['a', 'b', 'x', 'c'],
      ['c', 'a', 'b', 'x'],
    ],
    [
      'takes the order from the server if only somebody else has changed it',
      [{id: 1}, {id: 2}],
      [{id: 1, n: 1}, {id: 2}],
      [{id: 2}, {id: 1}],
      [{id: 2}, {id: 1, n: 1}],
    ],
    [
      'matches entries with the same name by their position',
      [dish('S', 1), dish('S', 2)],
      [dish('S', 1), dish('S', 3)],
      [dish('S', 4), dish('S', 2)],
      [dish('S', 4), dish('S', 3)],
    ],
    [
      'matches entries with the same name by their ids',
      [size(1, 'S', 1), size(2, 'S', 2)],
      [size(1, 'S', 1), size(2, 'S', 3)],
      [size(2, 'S', 2), size(1, 'S', 4)],
      [size(2, 'S', 3), size(1, 'S', 4)],
    ],
    [
      'keeps changed lists and records that are gone on the server',
      {days: ['a'], hours: {from: 1}, breaks: {from: 1, to: 2}},
      {days: ['a', 'b'], hours: {from: 1, to: 2}, breaks: {from: 1}},
      {},
      {days: ['a', 'b'], hours: {from: 1, to: 2}, breaks: {from: 1}},
    ],
    [
      'merges a record that both have added',
      {},
      {hours: {from: 1}},
      {hours: {from: 2, to: 3}},
      {hours: {from: 1, to: 3}},
    ],
    ['keeps a new list that is still empty on the server', {}, {items: ['a']}, {items: []}, {items: ['a']}],
  ])('%s', (_, opened, edited, latest, sent) => {
    // The strict comparison tells a missing field from one that is undefined, so a removed `note`
    // must really be absent from the result.
    expect(mergeChanges([opened], edited, latest)).toStrictEqual(sent);
  });
});

/**
 * `kind` and `amount` are merged as one unit in the cases below, the other fields on their own.
 */
type Discount = {kind: string; amount: number; end?: number; name?: string; days?: number[]};

// The earlier states run from the oldest to the latest. A field counts as changed by the user if
// it differs from the last of them, and a server value that equals any of them is no conflict:
// after 10, 20 and 30, going back to 10 while the server has 20 reports nothing. The group
// prevents mixtures: if the user turns 10% into 20% and the server has ฿10, merging field by field
// would give ฿20, which nobody has chosen. The form's 20% is kept and a conflict reported.
describe('mergeChanges with groups of fields and earlier requests', () => {
  const ten = {kind: '%', amount: 10};
  // Only `days` differs between such discounts, so a conflict in these cases must come from the
  // list. Without arguments, the list is empty, not missing.
  const inDays = (...days: number[]) => ({...ten, days});
  it.each<[label: string, earlier: Discount[], edited: Discount, latest: Discount, sent: Discount, isClash: boolean]>([
    [
      'takes an unchanged group from the server',
      [ten],
      {...ten, name: 'a'},
      {kind: '฿', amount: 50},
      {kind: '฿', amount: 50, name: 'a'},
      false,
    ],
    [
      'keeps a changed group as a whole',
      [ten],
      {kind: '%', amount: 20},
      {kind: '฿', amount: 10},
      {kind: '%', amount: 20},
      true,
    ],
    [
      'reports no conflict if both have made the same change',
      [ten],
      {kind: '฿', amount: 10},
      {kind: '฿', amount: 10},
      {kind: '฿', amount: 10},
      false,
    ],
    [
      'keeps a value that the user has changed back after a save',
      [ten, {kind: '%', amount: 20}],
      ten,
      {kind: '%', amount: 20},
      ten,
      false,
    ],
    [
      'reports no conflict if the server has the value of an earlier request',
      [ten, {kind: '%', amount: 20}, {kind: '%', amount: 30}],
      ten,
      {kind: '%', amount: 20},
      ten,
      false,
    ],
    [
      'takes a group that somebody else has changed between two requests',
      [ten, {...ten, name: 'b'}],
      {...ten, name: 'b'},
      {kind: '%', amount: 5},
      {kind: '%', amount: 5, name: 'b'},
      false,
    ],
    [
      'keeps the order of the form, without an entry that was deleted on the server',
      [inDays(1, 2, 3)],
      inDays(9, 3, 1, 2),
      inDays(1, 3, 9),
      inDays(9, 3, 1),
      false,
    ],
    [
      'reports a conflict if both have changed the order',
      [inDays(1, 2, 3)],
      inDays(3, 2, 1),
      inDays(2, 1, 3),
      inDays(3, 2, 1),
      true,
    ],
    ['keeps a list that the user has emptied', [inDays(1)], inDays(), inDays(1), inDays(), false],
    ['takes a list that somebody else has emptied', [inDays(1)], inDays(1), inDays(), inDays(), false],
    [
      'reports a conflict if the deletions of both would leave an empty list',
      [inDays(1, 2)],
      inDays(1),
      inDays(2),
      inDays(1),
      true,
    ],
    [
      'keeps an entry that the user has deleted and added again',
      [inDays(1, 2), inDays(1)],
      inDays(1, 2),
      inDays(1),
      inDays(1, 2),
      false,
    ],
    [
      'keeps an entry whose earlier request has never arrived',
      [inDays(1), inDays(1, 2)],
      inDays(1, 2),
      inDays(1),
      inDays(1, 2),
      false,
    ],
  ])('%s', (_, earlier, edited, latest, sent, isClash) => {
    // A new mock for each case, so that calls from an earlier case aren't counted.
    const onClash = jest.fn();
    expect(mergeChanges(earlier, edited, latest, [['kind', 'amount']], onClash)).toEqual(sent);
    // Checks only whether a conflict was reported, not how often.
    expect(onClash.mock.calls.length > 0).toBe(isClash);
  });
});

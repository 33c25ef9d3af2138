import {fillMissingLists} from './fillMissingLists';
import type {OrderDetail} from './orderRecord';

test('missing lists of an order become empty, and null entries are removed', () => {
  const set = {name: 'Set', options: [null, {name: 'Drink', values: [null, {name: 'Tea'}]}]};
  const order = {items: null, promotionItems: [null, set, {name: 'Rice', options: null}]};
  expect(fillMissingLists(order as unknown as OrderDetail)).toMatchObject({
    items: [],
    structuredOrderItems: [],
    promotionItems: [
      {name: 'Set', options: [{name: 'Drink', values: [{name: 'Tea'}]}]},
      {name: 'Rice', options: []},
    ],
  });
});

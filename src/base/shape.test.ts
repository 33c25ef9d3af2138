import * as v from '@badrap/valita';

import {number, numeric, orElse, tryRead} from './shape';

const dish = v.object({
  name: v.string(),
  price: number(),
  stock: numeric().nullable().optional(),
  photo: orElse(v.object({url: v.string()}), undefined),
  tags: orElse(v.array(v.string()), []),
});

it.each<[string, object, object | undefined]>([
  ['cut down to its shape', {price: 5, photo: {url: 'a', size: 3}, more: 1}, {price: 5, photo: {url: 'a'}, tags: []}],
  ['freed from bad fields', {price: 5, photo: {url: 3}, tags: ['a', 3]}, {price: 5, tags: []}],
  ['given its numbers', {price: 5, stock: '12'}, {price: 5, stock: 12, tags: []}],
  ['left without a number', {price: 5, stock: null}, {price: 5, stock: null, tags: []}],
  ['refused for what is no number', {price: 5, stock: 'many'}, undefined],
  ['refused for an endless number', {price: Number.POSITIVE_INFINITY}, undefined],
  ['refused for a missing field', {}, undefined],
])('a value from outside is %s', (_, fields, taken) => {
  expect(tryRead(dish, {name: 'Tea', ...fields})).toEqual(taken && {name: 'Tea', ...taken});
});

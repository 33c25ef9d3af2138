/*
 * Runs `tryRead` on a dish whose fields use the helpers of `shape.ts`, to show which invalid
 * fields are replaced or converted and which reject the whole value.
 */
import * as v from '@badrap/valita';

import {number, numeric, tryRead, withFallback} from './shape';

const dish = v.object({
  name: v.string(),
  price: number(),
  stock: numeric().nullable().optional(),
  photo: withFallback(v.object({url: v.string()}), undefined),
  tags: withFallback(v.array(v.string()), []),
});

it.each<[string, object, object | undefined]>([
  [
    'returns only the fields of the shape',
    {price: 5, photo: {url: 'a', size: 3}, more: 1},
    {price: 5, photo: {url: 'a'}, tags: []},
  ],
  ['uses the fallbacks for invalid fields', {price: 5, photo: {url: 3}, tags: ['a', 3]}, {price: 5, tags: []}],
  ['returns a numeric text as a number', {price: 5, stock: '12'}, {price: 5, stock: 12, tags: []}],
  ['accepts null for a nullable number', {price: 5, stock: null}, {price: 5, stock: null, tags: []}],
  ['rejects a text that is no number', {price: 5, stock: 'many'}, undefined],
  ['rejects Infinity', {price: Number.POSITIVE_INFINITY}, undefined],
  ['rejects a missing field', {}, undefined],
])('tryRead %s', (_, fields, taken) => {
  // For rejected rows `taken &&` passes undefined on. `toEqual` ignores keys that are undefined,
  // so rows without a photo needn't list it.
  expect(tryRead(dish, {name: 'Tea', ...fields})).toEqual(taken && {name: 'Tea', ...taken});
});

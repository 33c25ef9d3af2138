/*
 * Pins which nulls `removeNullEntries` drops from nested answers, and which it keeps.
 */
import {removeNullEntries} from './withoutNulls';

test.each([
  [{shops: [null, {id: 1, hours: [{}, null]}]}, {shops: [{id: 1, hours: [{}]}]}],
  [{shops: [null]}, {shops: []}],
  [{codes: ['a', null]}, {codes: ['a', null]}],
  [
    {
      rows: [
        [null, 1],
        [null, null],
      ],
    },
    {
      rows: [
        [null, 1],
        [null, null],
      ],
    },
  ],
  [null, null],
])('dropEmptyEntries removes null from lists of records, but not from other lists: %j', (answer, whole) => {
  // `answer` is changed in place and returned, so `whole` must be separate data.
  expect(removeNullEntries(answer)).toEqual(whole);
});

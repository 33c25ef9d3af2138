import {dropEmptyEntries} from './withoutNulls';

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
])('%j', (answer, whole) => {
  expect(dropEmptyEntries(answer)).toEqual(whole);
});

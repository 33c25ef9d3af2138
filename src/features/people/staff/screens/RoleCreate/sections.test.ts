import {hasAll, toggleAll} from './sections';

const group = ['A', 'B'].map(code => ({code, descEN: code, descTH: code}));

it.each([
  ['ticks what is missing', ['B', 'X'], group, ['B', 'X', 'A']],
  ['unticks a whole group', ['A', 'X', 'B'], group, ['X']],
  ['leaves all as it is for an empty one', ['X'], [], ['X']],
])('%s', (_, permissions, items, expected) => {
  expect(toggleAll(permissions, items)).toEqual(expected);
});

it('an empty group is a whole one', () => expect(hasAll(['X'], [])).toBe(true));

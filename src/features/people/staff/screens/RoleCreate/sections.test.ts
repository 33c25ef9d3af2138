/*
 * Checks toggleAll and hasAll on short lists of codes: a partly ticked group is filled up, a
 * complete one is cleared, and an empty one changes nothing.
 */
import {hasAll, toggleAll} from './sections';

const group = ['A', 'B'].map(code => ({code, descEN: code, descTH: code}));

it.each([
  ['toggleAll adds the missing permissions of a group', ['B', 'X'], group, ['B', 'X', 'A']],
  ['toggleAll removes a group that is complete', ['A', 'X', 'B'], group, ['X']],
  ['toggleAll changes nothing for an empty group', ['X'], [], ['X']],
])('%s', (_, permissions, items, expected) => {
  expect(toggleAll(permissions, items)).toEqual(expected);
});

it('hasAll is true for an empty group', () => expect(hasAll(['X'], [])).toBe(true));

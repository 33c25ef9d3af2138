/*
 * Checks which names `isValidName` accepts, and what `sanitizeName` strips. The pattern comes from
 * the shared store, so each test starts from a reset.
 */
import {store} from '@/app/store';
import {eventRemoteConfig} from '@/config/state/remoteConfig';

import {isValidName, sanitizeName} from './names';

const {dispatch} = store;

beforeEach(() => {
  dispatch({type: 'RESET'});
});

test.each([
  ['Fried rice (large) #2', true],
  ['ก๋วยเตี๋ยว ๒ ชาม', true],
  ['Café', true],
  ['Cafe\u0301', false],
  ['จีน 炒飯', true],
  ['हिंदी', false],
  ['Rice: large', false],
  ['1/2 chicken', false],
  ['Tea 🍵', false],
  ['“Special”', false],
  ['Tea–coffee', false],
  ['Tea\t', false],
  ['ชุดเราชนะพิเศษ', false],
  ['Te\u200Da', false],
  ['', false],
  [undefined, false],
])('%j is a valid name: %s', (name, isValid) => {
  expect(isValidName(name)).toBe(isValid);
});

test('isValidName can ignore zero-width characters', () => {
  expect(isValidName('Te\u200Da', true)).toBe(true);
  expect([isValidName('\u200B', true), isValidName('\u200B')]).toEqual([true, false]);
});

test('a pattern from the remote configuration replaces the built-in one, if it compiles', () => {
  const usePattern = (remoteConfigValue: string) =>
    dispatch(eventRemoteConfig.updateRemoteConfig({key: 'regex_name', remoteConfigValue}));
  usePattern('x');
  // The second `box` would pass if the pattern kept its `lastIndex` between calls.
  expect(['เราชนะ', 'a:b', 'box', 'box'].map(name => isValidName(name))).toEqual([true, true, false, false]);
  // `[x` throws in the `RegExp` constructor, so the built-in pattern applies again and forbids the
  // colon.
  usePattern('[x');
  expect(['box', 'a:b'].map(name => isValidName(name))).toEqual([true, false]);
});

test('sanitizeName removes zero-width characters and outer blanks, and nothing else', () => {
  expect(['\t ชา\u200B เย็น: 1 \u3000', '', undefined, 5].map(sanitizeName)).toEqual(['ชา เย็น: 1', '', undefined, 5]);
});

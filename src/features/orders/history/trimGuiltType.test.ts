/*
 * Checks which codes are removed, and that a second code in brackets stays.
 */
import {trimGuiltType} from './trimGuiltType';

it.each([
  ['[A1] 2.3 Food missing.', 'Food missing'],
  ['12.5 Cold food', 'Cold food'],
  ['[T] [U] 4 Spilled', '[U] 4 Spilled'],
  ['Late', 'Late'],
])('"%s" becomes "%s"', (guiltType, text) => {
  expect(trimGuiltType(guiltType)).toBe(text);
});

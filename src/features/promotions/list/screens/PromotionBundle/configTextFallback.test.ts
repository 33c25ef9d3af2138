/*
 * Checks which text is chosen for the app's language. An empty text counts as a missing one.
 */
import {i18n} from '@/i18n/i18n';
import {configTextFallback} from './configTextFallback';

test.each([
  ['th', {th: 'เซต', en: 'Set'}, 'เซต'],
  ['th', {th: '', en: 'Set'}, 'Set'],
  ['zh', {th: 'เซต', en: 'Set'}, 'Set'],
  ['th', {}, undefined],
])('in the language %s, %j returns %s', (locale, texts, expected) => {
  i18n.locale = locale;
  expect(configTextFallback(texts)).toBe(expected);
});

/*
 * Checks how bundles and combos are recognized by keywords in their names. The bundle cases pass
 * their keywords in directly, whereas the combo cases also depend on a feature flag and the app
 * language, which are shared between runs.
 */
import {i18n} from '@/i18n/i18n';
import {flagsOn} from '@/testing/session';

import {isBundleGroupName, isBundleItemName} from './bundleNames';
import {findComboPartner, getComboKeyword} from './combos';

const keyword = {primary: '[ชุดฮิต]', thai: '[ชุดฮิต]', english: '[Hot set]'};
/**
 * Stands first in the keyword lists below, so a matcher that accepted an empty keyword would
 * wrongly recognize plain names.
 */
const noKeyword = {primary: '', thai: '', english: ''};

// The English keyword doesn't count in an item's primary name, although it does for a group.
it.each([
  ['[ชุดฮิต] ข้าวมันไก่ + ชาเย็น', true],
  ['ข้าวมันไก่', false],
  ['[Hot set] Chicken rice', false],
])('isBundleItemName recognizes a bundle by its name: "%s", %s', (primary, expected) => {
  expect(isBundleItemName({primary}, [noKeyword, keyword])).toBe(expected);
});

// A group must carry the keyword as its whole name: "[Hot set] 2" is refused.
it.each([
  ['[ชุดฮิต]', true],
  ['[Hot set]', true],
  ['[Hot set] 2', false],
  ['', false],
])('isBundleGroupName recognizes the group of bundles by its name: "%s", %s', (primary, expected) => {
  expect(isBundleGroupName({primary}, [noKeyword, keyword])).toBe(expected);
});

const soda = {keywordMenuItem: {th: 'คอมโบโซดา', en: 'Soda combo'}};

// Without the flag, both requested languages get the keyword of the app language. With it, each
// gets its own.
it.each([
  {flag: true, locale: 'en', th: 'คอมโบโซดา', en: 'Soda combo'},
  {flag: false, locale: 'en', th: 'Soda combo', en: 'Soda combo'},
  {flag: false, locale: 'th', th: 'คอมโบโซดา', en: 'คอมโบโซดา'},
])('with the flag $flag and the language "$locale", combos begin with "$th" and "$en"', ({flag, locale, th, en}) => {
  // The flags outlive a single run, so one left over from the first row would falsify the next
  // ones.
  flagsOn.clear();
  if (flag) flagsOn.add('coke-combo-correct-prefix');
  i18n.locale = locale;
  expect([getComboKeyword('th', soda), getComboKeyword('en', soda)]).toEqual([th, en]);
  expect(getComboKeyword('th', undefined)).toBe('');
  // An empty keyword matches no item, and not every item.
  expect(findComboPartner(`${th} ข้าวผัด`, [{keywordMenuItem: null}, {keywordMenuItem: {th: '', en: ''}}, soda])).toBe(
    soda,
  );
  expect(findComboPartner('ข้าวผัด', [soda])).toBeUndefined();
});

/*
 * Checks that an English name stays tied to the name for which it was entered, through renaming,
 * restoring and late translations. The tested functions return only part of a form, so the tests
 * spread each result over the form before the next step.
 */
import {fillEnglishName, getTypedEnglish, matchEnglishToName, type NamedForm} from './namedForm';

/**
 * The English name differs from the translation "Tea", so it counts as typed by staff.
 */
const form: NamedForm = {
  primaryName: {value: 'ชา'},
  previousPrimaryName: 'ชา',
  englishName: {value: "Grandma's tea"},
  autoEnglishName: 'Tea',
};
/**
 * Changes the name alone, as during typing: `previousPrimaryName` still says to which name the
 * English one belongs.
 */
const type = (from: NamedForm, value: string): NamedForm => ({...from, primaryName: {value}});
const finishName = (from: NamedForm): NamedForm => ({...from, ...matchEnglishToName(from)});

test('if staff restore an earlier name, its typed English name comes back', () => {
  const renamed = finishName(type(form, 'นม'));
  expect([getTypedEnglish(renamed), fillEnglishName(renamed, 'Milk').englishName.value]).toEqual(['', 'Milk']);
  const translated = {...renamed, ...fillEnglishName(renamed, 'Milk')};
  // The first way back restores the name without leaving the field. The second passes through an
  // empty name, which gets an entry of its own among the former names.
  for (const back of [type(translated, 'ชา'), finishName(type(finishName(type(translated, '')), 'ชา'))]) {
    expect(getTypedEnglish(back)).toBe("Grandma's tea");
  }
});

test('a newer translation replaces the old one, and neither counts as typed', () => {
  const automatic = {...form, englishName: {value: 'Tea'}};
  const translated = {...automatic, ...fillEnglishName(automatic, 'Thai tea')};
  expect([translated.englishName.value, getTypedEnglish(translated)]).toEqual(['Thai tea', '']);
});

// In the first row the name is unchanged and "Own tea" differs from the translation, so it is kept
// and sent. In the fourth, "Milk" belongs to the earlier name and gives way to "Tea", which is
// shown but not sent.
test.each([
  ['ชา', 'Own tea', 'Tea', 'Own tea', 'Own tea'],
  ['ชา', 'Tea', 'Tea', 'Tea', ''],
  ['ชา', '', 'Tea', 'Tea', ''],
  ['นม', 'Milk', 'Tea', 'Tea', ''],
  ['นม', 'Milk', '', '', ''],
])(
  'renamed from %j to "ชา", with the English name %j and the translation %j: the form shows %j and sends %j',
  (previousPrimaryName, english, translation, shown, sent) => {
    const names = {primaryName: {value: 'ชา'}, previousPrimaryName, englishName: {value: english}, autoEnglishName: ''};
    const translated = fillEnglishName(names, translation);
    expect([translated.englishName.value, getTypedEnglish({...names, ...translated})]).toEqual([shown, sent]);
  },
);

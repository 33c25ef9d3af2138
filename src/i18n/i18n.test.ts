/*
 * Checks how texts are found and filled in, how money and dates are written, and that the chosen
 * language returns after a restart. The tests share one `i18n` and one `dateLib`, whose languages
 * are set before each test. Texts added with `i18n.store` are not taken back: they are merged over
 * the built-in ones for all later tests, so the order of the tests matters.
 */
import {stored} from '@/device/storage/index.memory';

import {builtInTexts} from './builtInTexts';
import {dateLib, formatDate} from './dates';
import {changeLanguage, currentLocale, i18n, isThaiLocale, t} from './i18n';
import {Locale} from './locale';

// Both need setting: `i18n.locale` selects texts and the era of years, while `dateLib` has its own
// language for the names of months. Assigning `i18n.locale` doesn't change `dateLib`.
beforeEach(() => {
  i18n.locale = Locale.EN;
  dateLib.locale('en');
});

describe('t', () => {
  // Has to run before the test that stores a Chinese text for "confirm", since "Confirm" would no
  // longer be the result here.
  it('returns the English text if the current language has none', () => {
    i18n.locale = Locale.ZH;
    expect(t('confirm')).toBe('Confirm');
    expect(t('campaign.agreeTermsAndCondition')).toContain('<terms>');
    // `currentLocale` only asks whether the language starts with "th", so Chinese counts as
    // English.
    expect([currentLocale(), isThaiLocale()]).toEqual(['en', false]);
    expect(t('confirm', {locale: 'th'})).toBe('ตกลง');
    i18n.locale = 'xx';
    expect(t('confirm')).toBe('Confirm');
    // With a new table at each call, React would draw the screens again and again.
    expect(builtInTexts('xx')).toBe(builtInTexts('xx'));
  });

  // 0 takes the form `zero`, 1 takes `one`, and 3 takes `other`, where `{{count}}` becomes "3".
  it.each([
    [0, 'You have no order'],
    [1, 'You have 1 new order'],
    [3, 'You have 3 new orders'],
  ])('chooses the plural form for %d', (count, text) => {
    expect(t('notification.order.incoming.title', {count})).toBe(text);
    expect(t('notification.order.incoming.title', {count, locale: 'th'})).toContain(String(count));
  });

  // `pluralForm` goes on to `other` if `zero` is missing. The expected text is the one for 5 with
  // its digit exchanged, which works as long as the text has no other 5.
  it('uses the plural form "other" for 0 if there is no form "zero"', () => {
    expect(t('menuOption.unavailableOption.content', {count: 0})).toBe(
      t('menuOption.unavailableOption.content', {count: 5}).replaceAll('5', '0'),
    );
  });

  it('returns empty texts, inserts values unchanged, and inserts nothing for null', () => {
    i18n.store({en: {test: {empty: '', twice: '{{a}} and {{a}}'}}, th: {test: {empty: ''}}});
    // The group `test` is in no built-in table, so the literal path "test.empty" wouldn't compile.
    // `as const` gives the path a variable part, which `PathArgument` accepts.
    const path = (key: string) => `test.${key}` as const;
    // An empty text counts as found: neither English nor `defaultValue` takes its place.
    expect(t(path('empty'), {defaultValue: 'x', locale: 'th'})).toBe('');
    // `t` replaces with a function, so "$&" and "$1" have no special meaning. It also goes through
    // the text once, so a "{{a}}" that came in with the value stays.
    expect(t(path('twice'), {a: '$& $1 {{a}}'})).toBe('$& $1 {{a}} and $& $1 {{a}}');
    expect(t('account.deleteUser.otp.description', {number: null})).toBe('Please enter the OTP code that sent to ');
  });

  // The first three names exist on every plain object through its prototype. `find` accepts own
  // keys only, otherwise `t` would meet a function or an object there. The last one is an ordinary
  // code without a text.
  it.each(['constructor', 'toString', '__proto__', 'NEW_CATEGORY'])(
    'has no text at the path "announcement.%s"',
    code => {
      expect(t(`announcement.${code}`, {defaultValue: code})).toBe(code);
      // An empty `defaultValue` is kept, since only null or undefined lets the path through.
      expect(t(`announcement.${code}`, {defaultValue: ''})).toBe('');
    },
  );

  // `merge` copies the groups that it changes, so a table used by two languages stays as it was.
  // The null for `done` is skipped, and "Done" remains.
  it('shows newer texts in their own language only, even if languages share a table', () => {
    const before = t('pdpa.title', {locale: 'en'});
    i18n.store({zh: {pdpa: {title: '隐私'}, confirm: '确认', done: null, number: ['x']}});
    expect(t('pdpa.title', {locale: 'zh'})).toBe('隐私');
    expect(t('pdpa.title', {locale: 'en'})).toBe(before);
    expect([t('confirm', {locale: 'zh'}), t('done', {locale: 'zh'})]).toEqual(['确认', 'Done']);
  });

  it('ignores newer values that are no texts, or that would replace a whole group', () => {
    const key: string = 'constructor';
    // A function, so that the same texts are looked up anew after the change.
    const shown = () => [
      t('error.network'),
      t('confirm'),
      t('done'),
      t(`announcement.${key}`, {defaultValue: ''}),
      i18n.numberToCurrency(1.5),
    ];
    const before = shown();
    // In turn: a text for a group, a group for a text, a number for a text, a reserved key, and
    // texts for numbers. If "many" became the precision, `toFixed(NaN)` would write no decimals,
    // and 1.5 would become "2".
    i18n.store({
      en: {
        error: 'not found',
        confirm: {a: 'b'},
        done: 1,
        announcement: {constructor: 'x'},
        number: {format: {precision: 'many'}, currency: {format: {precision: 'many'}}},
      },
    });
    expect(shown()).toEqual(before);
  });
});

// The sign goes before the whole format, so -100 becomes "-฿100" and not "฿-100". Stripping zeros
// turns the decimals "50" into "5"; if none are left, as for 120, the separator goes too. Without
// a `format`, the English rule puts the unit last.
it.each([
  [34.5, {format: '%u%n'}, '฿34.50'],
  [120, {format: '%u%n', stripInsignificantZeros: true}, '฿120'],
  [120.5, {format: '%u%n', stripInsignificantZeros: true}, '฿120.5'],
  [0, {format: '%u%n', stripInsignificantZeros: true}, '฿0'],
  [-100, {format: '%u%n', stripInsignificantZeros: true}, '-฿100'],
  ['1234567.8', {unit: ''}, '1,234,567.80'],
  [34.5, {}, '34.50฿'],
])('numberToCurrency writes %s with %o as %s', (amount, options, text) => {
  expect(i18n.numberToCurrency(amount, options)).toBe(text);
});

it('the language that the user has chosen is current again after a restart', async () => {
  await changeLanguage(Locale.ZH);
  expect([i18n.locale, stored.get('language')]).toEqual(['zh', 'zh']);

  // New copies of the modules stand for the restart: their language is back at its initial value,
  // and their storage is separate from the one imported above.
  jest.resetModules();
  const {stored: storedAtStart} = await import('@/device/storage/index.memory');
  // Must come before the import of `./i18n`, which reads the stored language as soon as it is
  // loaded.
  storedAtStart.set('language', 'zh');
  const restarted = await import('./i18n');
  const {dateLib: dates} = await import('./dates');
  await restarted.storedLanguageApplied;
  // Dates are in English although the texts are in Chinese, because `dates.ts` follows
  // `currentLocale`.
  expect([restarted.i18n.locale, dates.locale()]).toEqual(['zh', 'en']);
});

describe('formatDate', () => {
  const day = new Date(2025, 0, 5, 10, 30);

  // In Thai, "Y" in a format becomes "B", the year of the Buddhist era: 2025 + 543 = 2568, or 68
  // for "YY". In English the format is used as it is, so "BB" gives 68 there as well.
  it.each([
    ['en', undefined, '05/01/2025'],
    ['th', undefined, '05/01/2568'],
    ['th', 'DD MMM YY', '05 ม.ค. 68'],
    ['th', 'D MMMM YYYY - HH:mm', '5 มกราคม 2568 - 10:30'],
    ['en', 'DD MMM BB', '05 Jan 68'],
  ])('in the language %s with the format %s returns %s', (locale, format, text) => {
    i18n.locale = locale;
    dateLib.locale(locale);
    expect(formatDate(day, format)).toBe(text);
  });

  it('returns Gregorian years for the locale "en", also if the app is in Thai', () => {
    i18n.locale = Locale.TH;
    expect(formatDate(day, 'YYYY-MM-DD', 'en')).toBe('2025-01-05');
    // An empty format makes `dayjs` write its ISO form. It has no "Y" to exchange, so the year
    // stays Gregorian in Thai. The offset depends on the time zone of the machine.
    expect(formatDate(day, '')).toMatch(/^2025-01-05T10:30:00[+-]\d\d:\d\d$/);
    // 0 counts as no date, not as the start of 1970.
    expect([formatDate(null), formatDate(''), formatDate(0)]).toEqual(['', '', '']);
  });
});

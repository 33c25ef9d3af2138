import {useSyncExternalStore} from 'react';
import {isE2E} from '@/base/build';
import {fireAndForget} from '@/base/fireAndForget';
import {isRecord} from '@/base/shape';
import {storage} from '@/device/storage';

import {builtInTexts, isLanguageLoaded, loadFirstTexts, loadTexts} from './builtInTexts';
import {Locale} from './locale';
import type {PathArgument} from './paths';
import type {Leaf, Table} from './table';
import {onTextChange, tellTextChange} from './textChanges';

type Values = {
  /** Selects the plural form, and replaces `{{count}}`. */
  count?: number;
  /** Returned if there is no text. */
  defaultValue?: string | null;
  /** Language of the text. By default the current one. */
  locale?: string;
  [placeholder: string]: string | number | boolean | null | undefined;
};

type CurrencyOptions = {
  /** "%u" is replaced by the unit, "%n" by the number. */
  format?: string;
  unit?: string;
  stripInsignificantZeros?: boolean;
};

const FALLBACK = Locale.EN;
const LANGUAGE_KEY = 'language';

type CorrectedTexts = {
  /** Newer texts from the server, in the order in which they came. */
  changes: object[];
  /** The built-in texts from which `texts` was made. */
  builtIn?: Table;
  texts: Table;
};

/** By language. Only for languages with newer texts from the server. */
const corrected = new Map<string, CorrectedTexts>();

function textsOf(locale: string): Table {
  const builtIn = builtInTexts(locale);
  const own = corrected.get(locale);
  if (!own) return builtIn;
  // A browser loads the built-in texts in two parts, so they may have changed.
  if (own.builtIn !== builtIn) {
    own.texts = own.changes.reduce<Table>(merge, builtIn);
    own.builtIn = builtIn;
  }
  return own.texts;
}

const isTable = (value: unknown): value is Table => isRecord(value);

const isLeaf = (value: unknown): value is Leaf => ['string', 'number', 'boolean'].includes(typeof value);

const RESERVED_KEYS = ['__proto__', 'constructor', 'prototype'];

/**
 * Returns a copy of the table with the changes, since languages share tables. The changes come from the server and may
 * be wrong, so only a group replaces a group, and only a value of the same type replaces a value. New values must be
 * texts.
 */
function merge(table: Table, changes: object): Table {
  const merged = {...table};
  for (const [key, value] of Object.entries(changes)) {
    if (RESERVED_KEYS.includes(key)) continue;
    const before = Object.hasOwn(merged, key) ? merged[key] : undefined;
    if (isTable(value)) {
      if (before === undefined || isTable(before)) merged[key] = merge(before ?? {}, value);
    } else if (isLeaf(value) && typeof value === typeof (before ?? '')) merged[key] = value;
  }
  return merged;
}

function find(path: string, locale: string): Leaf | Table | undefined {
  const keys = path.split('.');
  for (const language of [locale, FALLBACK]) {
    let found: Leaf | Table | undefined = textsOf(language);
    for (const key of keys) found = isTable(found) && Object.hasOwn(found, key) ? found[key] : undefined;
    if (found !== undefined) return found;
  }
  return undefined;
}

/** Returns the text for a number. All languages of the app use the same rule. */
function pluralForm(forms: Table, count: number) {
  if (count === 0) return forms.zero ?? forms.other;
  if (count === 1) return forms.one ?? forms.other;
  return forms.other;
}

/**
 * Returns the text at a path in the current language, else in English, else `defaultValue` or the path. `values`:
 * options, and values for placeholders such as `{{name}}`.
 */
export function t<const Path extends string>(path: PathArgument<Path>, values: Values = {}): string {
  const {locale = i18n.locale} = values;
  const found = find(path, locale);
  const text = isTable(found) && values.count !== undefined ? pluralForm(found, values.count) : found;
  // While a browser is still loading the language, show nothing instead of the path.
  const mayStillCome = ![locale, FALLBACK].every(isLanguageLoaded);
  const substitute = values.defaultValue ?? (mayStillCome ? '' : path);
  return String(isLeaf(text) ? text : substitute).replace(/\{\{(\w+)\}\}/g, (placeholder, name) =>
    Object.hasOwn(values, name) ? String(values[name] ?? '') : placeholder,
  );
}

/** Returns a rule for writing money, such as the `separator`. */
const currencyRule = (name: string) =>
  find(`number.currency.format.${name}`, i18n.locale) ?? find(`number.format.${name}`, i18n.locale);

function numberToCurrency(amount: number | string, options: CurrencyOptions = {}): string {
  const {format = String(currencyRule('format')), unit = String(currencyRule('unit'))} = options;

  const [whole = '', decimals = ''] = Math.abs(Number(amount))
    .toFixed(Number(currencyRule('precision')))
    .split('.');
  const shownDecimals = options.stripInsignificantZeros ? decimals.replace(/0+$/, '') : decimals;
  const number =
    whole.replace(/\B(?=(\d{3})+$)/g, String(currencyRule('delimiter'))) +
    (shownDecimals && `${currencyRule('separator')}${shownDecimals}`);
  const sign = Number(amount) < 0 ? '-' : '';
  return sign + format.replace(/%[un]/g, part => (part === '%u' ? unit : number));
}

let language: string = isE2E() ? Locale.EN : Locale.TH;

export const i18n = {
  /** Any language that was stored, also "zh". Use `currentLocale` if only Thai and English are possible. */
  get locale() {
    return language;
  },
  set locale(locale: string) {
    language = locale;
    tellTextChange();
  },
  numberToCurrency,
  /** Replaces built-in texts by newer ones: `{th: {account: {title: '…'}}}`. */
  store(translations: {[locale: string]: object}) {
    for (const [locale, changes] of Object.entries(translations)) {
      const earlierChanges = corrected.get(locale)?.changes ?? [];
      corrected.set(locale, {changes: [...earlierChanges, changes], texts: {}});
    }
  },
};

/** Returns Thai or English, also if the app is in Chinese: many server texts and web pages have no other language. */
export const currentLocale = () => (i18n.locale.startsWith(Locale.TH) ? Locale.TH : Locale.EN);

export const isThaiLocale = () => currentLocale() === Locale.TH;

export async function changeLanguage(locale: Locale) {
  fireAndForget(storage.setItem(LANGUAGE_KEY, locale));
  await loadTexts(locale);
  i18n.locale = locale;
}

/** Resolves when the language that the user chose before the last start is current again. */
export const storedLanguageApplied = storage
  .getItem(LANGUAGE_KEY)
  .catch(() => null)
  .then(async stored => {
    const locale = stored || i18n.locale;
    await loadFirstTexts(locale);
    i18n.locale = locale;
  });

/** Resolves when all texts of the current language are loaded. */
export const loadLanguageTexts = () => loadTexts(i18n.locale);

/**
 * Draws the component again when the language changes, or when a browser has loaded more texts. Screens, popups and
 * `memo` of `src/ui` do this already.
 */
export const useTranslationUpdates = (locale?: string) =>
  useSyncExternalStore(onTextChange, () => builtInTexts(locale ?? i18n.locale));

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
  /** Chooses the form of a text that has plural forms. */
  count?: number;
  /** Shown when no language has the path. */
  defaultValue?: string | null;
  /** Looks the text up in this language instead of the current one. */
  locale?: string;
  [placeholder: string]: string | number | boolean | null | undefined;
};

type CurrencyOptions = {
  /** "%u" stands for the unit, "%n" for the number. */
  format?: string;
  unit?: string;
  stripInsignificantZeros?: boolean;
};

const FALLBACK = Locale.EN;
const LANGUAGE_KEY = 'language';

/** The built-in texts of a language with the newer texts from the server. */
type CorrectedTexts = {
  /** The newer texts, in the order in which they came. */
  changes: object[];
  /** The built-in texts that `texts` was made from. */
  builtIn?: Table;
  texts: Table;
};

/** By language, if the server has sent newer texts. */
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
 * Never changes a table in place: languages share tables. Changes come from outside, so each keeps the kind of what
 * it replaces (a text never stands in for a whole group), and what is new must be a text.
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

/** One rule for every language, whatever its own grammar says. */
function pluralForm(forms: Table, count: number) {
  if (count === 0) return forms.zero ?? forms.other;
  if (count === 1) return forms.one ?? forms.other;
  return forms.other;
}

/** The text at a path in the current language, else in English. Shows the path itself when there is no text. */
export function t<const Path extends string>(path: PathArgument<Path>, values: Values = {}): string {
  const {locale = i18n.locale} = values;
  const found = find(path, locale);
  const text = isTable(found) && values.count !== undefined ? pluralForm(found, values.count) : found;
  // While a browser is still loading the language, the text may come: it shows nothing until then.
  const mayStillCome = ![locale, FALLBACK].every(isLanguageLoaded);
  const substitute = values.defaultValue ?? (mayStillCome ? '' : path);
  return String(isLeaf(text) ? text : substitute).replace(/\{\{(\w+)\}\}/g, (placeholder, name) =>
    Object.hasOwn(values, name) ? String(values[name] ?? '') : placeholder,
  );
}

/** Returns a rule of the current language for writing money, such as its `separator`. */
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
  /** May hold "zh", or whatever else was stored; `currentLocale` knows only Thai and English. */
  get locale() {
    return language;
  },
  set locale(locale: string) {
    language = locale;
    tellTextChange();
  },
  numberToCurrency,
  /** Lays newer texts over the built-in ones: languages, then namespaces and keys down to texts. */
  store(translations: {[locale: string]: object}) {
    for (const [locale, changes] of Object.entries(translations)) {
      const earlierChanges = corrected.get(locale)?.changes ?? [];
      corrected.set(locale, {changes: [...earlierChanges, changes], texts: {}});
    }
  },
};

/** The language for all that exists only in Thai and English: fields of the server, addresses, the era of dates. */
export const currentLocale = () => (i18n.locale.startsWith(Locale.TH) ? Locale.TH : Locale.EN);

export const isThaiLocale = () => currentLocale() === Locale.TH;

export async function changeLanguage(locale: Locale) {
  fireAndForget(storage.setItem(LANGUAGE_KEY, locale));
  await loadTexts(locale);
  i18n.locale = locale;
}

/** Ends when the language that the user once chose is current again. */
export const storedLanguageApplied = storage
  .getItem(LANGUAGE_KEY)
  .catch(() => null)
  .then(async stored => {
    const locale = stored || i18n.locale;
    await loadFirstTexts(locale);
    i18n.locale = locale;
  });

/** Ends when every text of the current language is there. */
export const loadLanguageTexts = () => loadTexts(i18n.locale);

/** Draws a component again in another language, or when a browser has fetched more texts. Screens and `memo` use it. */
export const useTranslationUpdates = (locale?: string) =>
  useSyncExternalStore(onTextChange, () => builtInTexts(locale ?? i18n.locale));

import {Locale} from './locale';
import type {Table} from './table';

/** One table for every call: who draws texts compares it with the last one. */
const none: Table = {};

/** A language is read when its first text is asked for: a start in Thai never pays for Chinese. */
export function builtInTexts(locale: string): Table {
  switch (locale) {
    case Locale.TH:
      return require('./th').default;
    case Locale.EN:
      return require('./en').default;
    case Locale.ZH:
      return require('./zh').default;
    default:
      return none;
  }
}

/** Ends when the texts of a language are there. */
export const loadTexts = async (_locale: string) => {};

export const loadFirstTexts = loadTexts;

export const isLanguageLoaded = (_locale: string) => true;

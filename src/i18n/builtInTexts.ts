import {Locale} from './locale';
import type {Table} from './table';

/** Always the same object, since `useTranslationUpdates` draws components again for a new one. */
const noTexts: Table = {};

/** Returns the texts of a language. Reads its tables at the first call only, so that the app starts faster. */
export function builtInTexts(locale: string): Table {
  switch (locale) {
    case Locale.TH:
      return require('./th').default;
    case Locale.EN:
      return require('./en').default;
    case Locale.ZH:
      return require('./zh').default;
    default:
      return noTexts;
  }
}

// Only browsers have to load texts, see `builtInTexts.web.ts`.

export const loadTexts = async (_locale: string) => {};

export const loadFirstTexts = loadTexts;

export const isLanguageLoaded = (_locale: string) => true;

import {loadWithRetries} from '@/base/loadWithRetries';

import {Locale} from './locale';
import type {Table} from './table';
import {tellTextChange} from './textChanges';
import branch from './th/branch.json';
import common from './th/common.json';
import error from './th/error.json';
import login from './th/login.json';
import notification from './th/notification.json';
import number from './th/number.json';
import settings from './th/settings.json';

/** Texts of the login and of notices above it. The other texts are loaded later. */
const loginTexts: Table = {branch, common, error, login, notification, number, settings};

/** Always the same object, since `useTranslationUpdates` draws components again for a new one. */
const noTexts: Table = {};

const languages = new Map<string, () => Promise<{default: Table}>>([
  [Locale.TH, () => import('./th')],
  [Locale.EN, () => import('./en')],
  [Locale.ZH, () => import('./zh')],
]);

const loaded = new Map<string, Table>();

export const builtInTexts = (locale: string) => loaded.get(locale) ?? (locale === Locale.TH ? loginTexts : noTexts);

/** True if no further texts of this language will come. */
export const isLanguageLoaded = (locale: string) => loaded.has(locale) || !languages.has(locale);

async function load(locale: string) {
  const language = languages.get(locale);
  if (!language || loaded.has(locale)) return;
  loaded.set(locale, (await loadWithRetries(language)).default);
  tellTextChange();
}

/**
 * Loads the texts of a language. English follows in the background for missing texts, and Thai for texts to customers
 * and support.
 */
export async function loadTexts(locale: string) {
  await load(languages.has(locale) ? locale : Locale.EN);
  void load(Locale.EN);
  void load(Locale.TH);
}

/** Loads the texts for the first screen. Thai ones are there already, see `loginTexts`. */
export const loadFirstTexts = async (locale: string) => {
  if (locale !== Locale.TH) await loadTexts(locale);
};

import {loadSurely} from '@/base/loadSurely';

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

/** The Thai texts of the login screen, and of notices and dialogs above it. They are part of the first script. */
const loginTexts: Table = {branch, common, error, login, notification, number, settings};

/** Always the same object: `useTranslationUpdates` would draw its component again and again for a new one. */
const noTexts: Table = {};

const languages = new Map<string, () => Promise<{default: Table}>>([
  [Locale.TH, () => import('./th')],
  [Locale.EN, () => import('./en')],
  [Locale.ZH, () => import('./zh')],
]);

const loaded = new Map<string, Table>();

export const builtInTexts = (locale: string) => loaded.get(locale) ?? (locale === Locale.TH ? loginTexts : noTexts);

/** True if all texts of a language are loaded. Also true for an unknown language, whose texts never come. */
export const isLanguageLoaded = (locale: string) => loaded.has(locale) || !languages.has(locale);

async function load(locale: string) {
  const language = languages.get(locale);
  if (!language || loaded.has(locale)) return;
  loaded.set(locale, (await loadSurely(language)).default);
  tellTextChange();
}

/**
 * Loads the texts of a language. English and Thai follow in the background: English texts replace missing ones, and customers
 * and support get Thai texts.
 */
export async function loadTexts(locale: string) {
  await load(languages.has(locale) ? locale : Locale.EN);
  void load(Locale.EN);
  void load(Locale.TH);
}

/** Loads the texts that the first screen needs. Thai has them already, see `loginTexts`. */
export const loadFirstTexts = async (locale: string) => {
  if (locale !== Locale.TH) await loadTexts(locale);
};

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

/** What the login says, and what may lie over it: the rest of the language comes behind it. */
const first: Table = {branch, common, error, login, notification, number, settings};

/** One table for every call: who draws texts compares it with the last one. */
const none: Table = {};

const languages = new Map<string, () => Promise<{default: Table}>>([
  [Locale.TH, () => import('./th')],
  [Locale.EN, () => import('./en')],
  [Locale.ZH, () => import('./zh')],
]);

const loaded = new Map<string, Table>();

export const builtInTexts = (locale: string) => loaded.get(locale) ?? (locale === Locale.TH ? first : none);

/** Whether a text that isn't there yet may still come. */
export const isLanguageLoaded = (locale: string) => loaded.has(locale) || !languages.has(locale);

async function load(locale: string) {
  const language = languages.get(locale);
  if (!language || loaded.has(locale)) return;
  loaded.set(locale, (await loadSurely(language)).default);
  tellTextChange();
}

/** A browser waits only for the language that it shows. English fills its gaps, and support and customers read Thai. */
export async function loadTexts(locale: string) {
  await load(languages.has(locale) ? locale : Locale.EN);
  void load(Locale.EN);
  void load(Locale.TH);
}

/** Ends when there are words for the first screen. */
export const loadFirstTexts = async (locale: string) => {
  if (locale !== Locale.TH) await loadTexts(locale);
};

import {Locale} from './locale';
import type {Table} from './table';

const languages = new Map<string, () => Promise<{default: Table}>>([
  [Locale.TH, () => import('./th')],
  [Locale.EN, () => import('./en')],
  [Locale.ZH, () => import('./zh')],
]);

const loaded = new Map<string, Table>();

export const builtInTexts = (locale: string) => loaded.get(locale) ?? {};

async function load(locale: string) {
  if (loaded.has(locale)) return;
  try {
    const texts = await languages.get(locale)?.();
    if (texts) loaded.set(locale, texts.default);
  } catch {
    // Without its words the app can't start: the network may come back.
    await new Promise(resolve => setTimeout(resolve, 1000));
    await load(locale);
  }
}

/** A browser waits only for the language that it shows. English fills its gaps, and support and customers read Thai. */
export async function loadTexts(locale: string) {
  await load(locale);
  void load(Locale.EN);
  void load(Locale.TH);
}

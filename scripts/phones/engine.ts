import {createContext, runInContext} from 'node:vm';

/** What Node's engine has and Hermes, that of phones, lacks or has learnt only lately. */
const missingInHermes = `
  Array.fromAsync Array.prototype.toSorted Int8Array.prototype.__proto__.toSorted Map.groupBy Object.groupBy
  String.prototype.isWellFormed String.prototype.toWellFormed
  Set.prototype.difference Set.prototype.intersection Set.prototype.isSubsetOf Set.prototype.union
  Intl.DisplayNames Intl.ListFormat Intl.Locale Intl.PluralRules Intl.RelativeTimeFormat Intl.Segmenter
  Atomics FinalizationRegistry Iterator SharedArrayBuffer WebAssembly console`;

/** A context for scripts with the bare language, as phones know it: nothing of a page, nothing of Node. */
export function createEngine() {
  const context = createContext();
  for (const name of missingInHermes.trim().split(/\s+/)) runInContext(`delete globalThis.${name}`, context);
  return context;
}

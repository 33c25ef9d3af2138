import {createContext, runInContext} from 'node:vm';

/** Features of Node's engine that phones don't have, or only with the latest version of their engine, Hermes. */
const missingInHermes = `
  Array.fromAsync Array.prototype.toSorted Int8Array.prototype.__proto__.toSorted Map.groupBy Object.groupBy
  String.prototype.isWellFormed String.prototype.toWellFormed
  Set.prototype.difference Set.prototype.intersection Set.prototype.isSubsetOf Set.prototype.union
  Intl.DisplayNames Intl.ListFormat Intl.Locale Intl.PluralRules Intl.RelativeTimeFormat Intl.Segmenter
  Atomics FinalizationRegistry Iterator SharedArrayBuffer WebAssembly console`;

/** Creates a context for scripts that has the language features of phones, but nothing of browsers and Node. */
export function createEngine() {
  const context = createContext();
  for (const name of missingInHermes.trim().split(/\s+/)) runInContext(`delete globalThis.${name}`, context);
  return context;
}

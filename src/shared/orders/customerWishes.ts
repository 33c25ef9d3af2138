import {getRemoteConfigValue} from '@/config/remoteConfig';
import {remoteConfigDefaults} from '@/config/remoteKeys/all';

import type {PrintRow} from '@/shared/printing/printRows';
import {readPattern} from './readPattern';

/** Customers wish by free-text items. A dish is never a wish, whatever its name. */
const isFreeText = (row: PrintRow) => row.options === undefined;

/** What free-text items say by which customers wish. */
function readPatterns() {
  const {noCondiment, needCondiment} = getRemoteConfigValue('condimentConfig');
  const builtIn = remoteConfigDefaults.condimentConfig;
  return {
    noCutlery: readPattern(getRemoteConfigValue('regex_eco'), remoteConfigDefaults.regex_eco),
    noCondiments: readPattern(noCondiment, builtIn.noCondiment),
    condiments: readPattern(needCondiment, builtIn.needCondiment),
  };
}

/** For the names of free-text items. */
export const isCutleryRefusal = (name: string) => readPatterns().noCutlery.test(name);
export const isWish = (name: string) => Object.values(readPatterns()).some(words => words.test(name));

export type Wishes = {
  /** The rows that are dishes. */
  dishes: PrintRow[];
  wantsCutlery: boolean;
  /** Undefined when the customer said nothing. */
  wantsCondiments?: boolean;
  condimentNote?: string;
};

/** Tells the dishes of an order from what the customer wishes about cutlery and condiments. */
export function readWishes(rows: PrintRow[]): Wishes {
  const {noCutlery, noCondiments, condiments} = readPatterns();
  const saying = (words: RegExp) => (row: PrintRow) => isFreeText(row) && words.test(row.name);
  const refusesCutlery = saying(noCutlery);
  const refusesCondiments = saying(noCondiments);
  const asksForCondiments = saying(condiments);

  // "No condiments, please" contains "condiments, please": ask for the refusal first.
  const isRefused = rows.some(refusesCondiments);
  const request = isRefused ? undefined : rows.find(asksForCondiments);
  return {
    dishes: rows.filter(row => !refusesCutlery(row) && !refusesCondiments(row) && !asksForCondiments(row)),
    wantsCutlery: !rows.some(refusesCutlery),
    wantsCondiments: isRefused ? false : request && true,
    condimentNote: request?.note,
  };
}

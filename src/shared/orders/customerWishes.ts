import {getRemoteConfigValue} from '@/config/remoteConfig';
import {remoteConfigDefaults} from '@/config/remoteKeys/all';

import type {PrintRow} from '@/shared/printing/printRows';
import {readPattern} from './readPattern';

// Customers say in free-text items whether they want cutlery and condiments. Patterns recognize these items.

/** True for free-text items. Dishes always have a list of `options`, and are never a wish, whatever their name. */
const isFreeText = (row: PrintRow) => row.options === undefined;

function readPatterns() {
  const {noCondiment, needCondiment} = getRemoteConfigValue('condimentConfig');
  const builtIn = remoteConfigDefaults.condimentConfig;
  return {
    noCutlery: readPattern(getRemoteConfigValue('regex_eco'), remoteConfigDefaults.regex_eco),
    noCondiments: readPattern(noCondiment, builtIn.noCondiment),
    condiments: readPattern(needCondiment, builtIn.needCondiment),
  };
}

/** True if a free-text item with this name says that the customer wants no cutlery. */
export const isCutleryRefusal = (name: string) => readPatterns().noCutlery.test(name);
/** True if a free-text item with this name is a wish about cutlery or condiments. */
export const isCutleryOrCondimentWish = (name: string) =>
  Object.values(readPatterns()).some(pattern => pattern.test(name));

export type Wishes = {
  /** The rows that are dishes. */
  dishes: PrintRow[];
  wantsCutlery: boolean;
  /** Undefined if the customer has said nothing. */
  wantsCondiments?: boolean;
  condimentNote?: string;
};

/** Separates the dishes of an order from the customer's wishes about cutlery and condiments. */
export function readWishes(rows: PrintRow[]): Wishes {
  const {noCutlery, noCondiments, condiments} = readPatterns();
  const refusesCutlery = (row: PrintRow) => isFreeText(row) && noCutlery.test(row.name);
  const refusesCondiments = (row: PrintRow) => isFreeText(row) && noCondiments.test(row.name);
  const asksForCondiments = (row: PrintRow) => isFreeText(row) && condiments.test(row.name);

  const dishes = rows.filter(row => !refusesCutlery(row) && !refusesCondiments(row) && !asksForCondiments(row));
  const wantsCutlery = !rows.some(refusesCutlery);
  // Check for a refusal first: "no condiments, please" also contains "condiments, please".
  if (rows.some(refusesCondiments)) return {dishes, wantsCutlery, wantsCondiments: false};
  const request = rows.find(asksForCondiments);
  return {dishes, wantsCutlery, wantsCondiments: request ? true : undefined, condimentNote: request?.note};
}

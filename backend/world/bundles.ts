import {names} from './businesses';
import {atOnce, menuFor, type SentItem, saveGroup, saveItem} from './menuChanges';
import {addDiscount, type DiscountTerms, itemOf} from './menuDiscounts';
import type {MenuItem} from './menus';
import {shelf, type World} from './world';

// Bundles and combos are menu items that stand for several others, with a discount:
// - A bundle joins items of the shop. The app lists bundles by themselves.
// - A combo joins a dish with an item of a partner brand. The app lists it among the discounts of single items.

/** Items that customers often order together. */
export interface SuggestedBundle {
  bundleId: string;
  bundleName: string;
  suggestionDiscountPrice: number;
  totalSalesFrequency: number;
  items: MenuItem[];
}

const MOST_SUGGESTIONS = 3;

/** `suggestionsByShop(world)` returns the suggested bundles, by business id. */
const suggestionsByShop = shelf(() => new Map<number, SuggestedBundle[]>());

/** Pairs dishes from the menu's first group with items from its last one. */
function makeSuggestions(world: World, businessId: number): SuggestedBundle[] {
  const menu = menuFor(world, businessId);
  const sides = menu.groups.length > 1 ? (menu.groups.at(-1)?.itemIds ?? []) : [];
  const dishes = menu.groups[0]?.itemIds ?? [];
  return sides.slice(0, MOST_SUGGESTIONS).flatMap((sideId, index) => {
    const dishId = dishes[index];
    if (dishId === undefined) {
      return [];
    }
    const items = [itemOf(menu, dishId), itemOf(menu, sideId)];
    return {
      bundleId: `${dishId}-${sideId}`,
      bundleName: items.map(({name}) => name.primary).join(' + '),
      suggestionDiscountPrice: 10,
      totalSalesFrequency: 120 - 35 * index,
      items,
    };
  });
}

export function suggestedBundles(world: World, businessId: number): SuggestedBundle[] {
  const bundles = suggestionsByShop(world).get(businessId) ?? makeSuggestions(world, businessId);
  suggestionsByShop(world).set(businessId, bundles);
  return bundles;
}

/** Adds an item that stands for several others, with a discount. `groupName`: its group, created if necessary. */
function addCombinedItem(world: World, sent: SentItem, terms: DiscountTerms, groupName: string, isBundle: boolean) {
  const {restaurantId, menuGroupIds} = sent;
  const menu = menuFor(world, restaurantId);
  return atOnce(menu, () => {
    const group =
      menu.groups.find(({name}) => name.primary === groupName) ??
      saveGroup(world, {restaurantId, name: names(groupName, groupName)});
    const item = saveItem(world, {...sent, menuGroupIds: [...new Set([...(menuGroupIds ?? []), group.id])]});
    addDiscount(world, menu, item.id, terms, isBundle);
    return item;
  });
}

/** `bundleId`: the suggestion that becomes this bundle. */
export function makeBundle(world: World, sent: SentItem, terms: DiscountTerms, bundleId?: string | null): MenuItem {
  const item = addCombinedItem(world, sent, terms, 'เซตสุดฮิต', true);
  const others = suggestedBundles(world, sent.restaurantId).filter(bundle => bundle.bundleId !== bundleId);
  suggestionsByShop(world).set(sent.restaurantId, others);
  return item;
}

export const makeCombo = (world: World, sent: SentItem, terms: DiscountTerms, groupName: string): MenuItem =>
  addCombinedItem(world, sent, terms, groupName, false);

/*
 * Turns menu items into a short form and works out a bundle's description and totals from them.
 * `toBundleItem` fills the gaps in the data, and `getDescriptionAndPrices` relies on that.
 */
import {DiscountType} from '@/shared/promotions/kinds';
import {addPrices} from '@/shared/promotions/menuDiscount/priceRules';

export type BundleItemSummary = {id: string; name: string; price: number; selfPickupPrice?: number};

type Price = {exact?: number | null} | null;
type Item = {id: string; name: {primary?: string | null}; price?: Price; selfPickupPrice?: Price};

/**
 * A pickup price of null becomes undefined, because the default below, the normal price, only
 * replaces undefined. A pickup price of 0 is kept.
 */
export const toBundleItem = ({id, name, price, selfPickupPrice}: Item): BundleItemSummary => ({
  id,
  name: name.primary ?? '',
  price: price?.exact ?? 0,
  selfPickupPrice: selfPickupPrice?.exact ?? undefined,
});

/** Returns the texts and prices of a bundle with these items. `summary`: its delivery price after the discount. */
export function getDescriptionAndPrices(items: BundleItemSummary[], discount: number, type: DiscountType) {
  const originalPrice = addPrices(items.map(({price}) => price));
  // Types other than a percentage are already in baht. 15% of 199 gives 29.85, which `summary`
  // rounds down to 29, so 170 remains.
  const discountInBaht = type === DiscountType.Percentage ? (discount * originalPrice) / 100 : discount;
  return {
    description: items.map(({name}) => `1x ${name}`).join('\n'),
    originalPrice,
    selfPickupPrice: addPrices(items.map(({price, selfPickupPrice = price}) => selfPickupPrice)),
    summary: originalPrice - Math.floor(discountInBaht),
  };
}

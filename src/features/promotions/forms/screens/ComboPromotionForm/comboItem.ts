import {getCokeComboCorrectPrefixEnabled, getComboPromotionMultichannelEnabled} from '@/config/flags';
import {currentLocale} from '@/i18n/i18n';
import type {MenuItem} from '@/shared/menu/menuRecords';
import {getComboKeyword} from '@/shared/promotions/combos';
import {addPrices} from '@/shared/promotions/menuDiscount/priceRules';
import type {ComboPart} from '@/shared/promotions/state/comboPromotionPage';
import type {PartnerComboConfig} from '@/shared/promotions/state/partnerPromotion';

/** Returns each name with its count, in the order for the combo's name: whole numbers come first. */
function countNames(items: ComboPart[]) {
  const counts: Record<string, number> = Object.create(null);
  for (const {name} of items) counts[name.primary] = (counts[name.primary] ?? 0) + 1;
  return Object.entries(counts);
}

export const pickupPriceOf = ({price, selfPickupPrice}: ComboPart) => selfPickupPrice?.exact ?? price?.exact ?? 0;

/** A missing price, or a price of 0, stays as it is. */
function addToPrice<Price extends MenuItem['price']>(price: Price, partnerPrices: number[]) {
  const hasNothingToAdd = !addPrices(partnerPrices);
  if (!price?.exact || hasNothingToAdd) return price;
  return {...price, exact: addPrices([price.exact, ...partnerPrices])};
}

/**
 * Returns the new menu item for a combo: the shop's item, with the partner's items in its name, description and prices.
 * Don't change any blank in the texts: the server and other screens recognize combos by them.
 */
export function toComboItem(mainItem: MenuItem, partnerItems: ComboPart[], partner: PartnerComboConfig): MenuItem {
  const counts = countNames(partnerItems);
  const partnerNames = counts.map(([name, count]) => `${count > 1 ? count : ''} ${name} `).join('+');
  const partnerLines = counts.map(([name, count]) => `${count}x ${name}\n`).join('');
  const mainName = mainItem.name.primary;
  const ending = partner.additionalMenuDescription?.[currentLocale()] ?? '';

  const nameIn = (language: 'th' | 'en') => `${getComboKeyword(language, partner)} ${mainName} + ${partnerNames}`;
  const description = `1x ${mainName} \n${partnerLines} ${ending}`;
  // With this flag on, the untranslated names are no longer sent in English texts.
  const hasEnglishTexts = !getCokeComboCorrectPrefixEnabled();
  return {
    ...mainItem,
    name: {primary: `${nameIn('th')} `, thai: nameIn('th'), english: hasEnglishTexts ? nameIn('en') : ''},
    description: {
      primary: description,
      thai: description,
      english: hasEnglishTexts ? `1x ${mainName} \n ${partnerLines} ${ending}` : '',
    },
    price: addToPrice(
      mainItem.price,
      partnerItems.map(({price}) => price?.exact ?? 0),
    ),
    selfPickupPrice: getComboPromotionMultichannelEnabled()
      ? addToPrice(mainItem.selfPickupPrice, partnerItems.map(pickupPriceOf))
      : mainItem.selfPickupPrice,
  };
}

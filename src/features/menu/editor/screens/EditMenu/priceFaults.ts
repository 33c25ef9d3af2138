import {hasEqualContent} from '@/base/mergeChanges';
import {t} from '@/i18n/i18n';
import {formatNumber} from '@/i18n/numbers';
import type {UpdateMenuInput} from '@/services/graphql/types.generated';
import type {ItemForm} from '../../state/editMenuPage';

export type PriceRules = {
  /** Whether the shop certainly doesn't sell for self-pickup. */
  lacksPickup: boolean;
  /** Whether the shop has a point of sale, and so a price for each sales channel. */
  posEnabled: boolean;
  highestPrice: number;
};

/**
 * The input for the item as it was when the editor opened, or undefined for a new item. Most prices that staff
 * haven't changed since are valid: they may come from another program with other rules.
 */
type OpenedInput = UpdateMenuInput | undefined;

/** The fields of the form that need an error message. */
export type Marks = Partial<ItemForm>;

/** Checks the prices of the item, and whether it is sold at all. */
export function markPrices(input: UpdateMenuInput, form: ItemForm, shop: PriceRules, openedInput: OpenedInput): Marks {
  // Combos and bundles have no price per sales channel.
  const hasChannelPrices = shop.posEnabled && !form.isComboMenu && !form.isBundleMenu;
  if (hasChannelPrices) {
    return {...markStoreFrontPrice(input, form, openedInput), ...markChannelPrices(input, form, openedInput)};
  }
  return {...markWaysToSell(input, shop, openedInput), ...markDeliveryAndPickupPrices(input, form, shop, openedInput)};
}

/** True if the price is missing, invalid or 0. */
const isNoPrice = (price: number | null | undefined) => !(Number(price) > 0);

function lacksStoreFrontPrice({menu: item, channels}: UpdateMenuInput): boolean {
  const isFieldEmpty = item.offlinePrice === undefined;
  if (!isFieldEmpty) return isNoPrice(item.offlinePrice);
  // The store front price may stay empty if the item has another price: for delivery, or on a selected channel.
  const channelPrices = (channels ?? []).filter(({active}) => active).map(({price}) => price);
  return [item.price, ...channelPrices].every(isNoPrice);
}

function markStoreFrontPrice(
  input: UpdateMenuInput,
  {storeFrontChannelPrice}: ItemForm,
  openedInput: OpenedInput,
): Marks {
  if (!storeFrontChannelPrice || !lacksStoreFrontPrice(input)) return {};
  const isUnchanged = openedInput?.menu.offlinePrice === input.menu.offlinePrice;
  const isOldFault = openedInput && isUnchanged && lacksStoreFrontPrice(openedInput);
  if (isOldFault) return {};
  return {storeFrontChannelPrice: {...storeFrontChannelPrice, errorMessage: t('menu.pleaseEnterPrice')}};
}

function markChannelPrices(
  input: UpdateMenuInput,
  {menuMultiChannelPrices}: ItemForm,
  openedInput: OpenedInput,
): Marks {
  const isMissing = (index: number) => {
    const channel = input.channels?.[index];
    const isUnchanged = openedInput?.channels?.some(openedChannel => hasEqualContent(openedChannel, channel));
    return Boolean(channel?.active && isNoPrice(channel.price) && !isUnchanged);
  };
  if (!menuMultiChannelPrices.some((_, index) => isMissing(index))) return {};
  return {
    menuMultiChannelPrices: menuMultiChannelPrices.map((price, index) =>
      isMissing(index) ? {...price, errorMessage: t('menu.pleaseEnterPrice')} : price,
    ),
  };
}

const availabilityFields = ['deliveryAvailable', 'selfPickupAvailable', 'offlineAvailable'] as const;

/** Checks that customers can order the item somehow: for delivery, self-pickup or dine-in. */
function markWaysToSell({menu: item}: UpdateMenuInput, {lacksPickup}: PriceRules, openedInput: OpenedInput): Marks {
  const isSold = item.deliveryAvailable || item.offlineAvailable || (!lacksPickup && item.selfPickupAvailable);
  const isChanged = availabilityFields.some(field => item[field] !== openedInput?.menu[field]);
  return !isSold && isChanged ? {salesChannelErrorMessage: t('menu.errorSalesChannel')} : {};
}

/** Checks the prices for delivery and self-pickup. */
function markDeliveryAndPickupPrices(
  {menu: item}: UpdateMenuInput,
  {onlinePrice, selfPickupPrice}: ItemForm,
  {highestPrice}: PriceRules,
  openedInput: OpenedInput,
): Marks {
  // If staff have switched on delivery, self-pickup or dine-in, the unchanged prices are checked, too.
  const isSwitchedOn = availabilityFields.some(field => item[field] && !openedInput?.menu[field]);
  const needsCheck = (price: 'price' | 'selfPickupPrice') => isSwitchedOn || item[price] !== openedInput?.menu[price];
  const isTooHigh = (price: number | null | undefined) => Number(price) > highestPrice;
  const tooHighMessage = t('menu.errorOnlinePrice', {value: formatNumber(highestPrice, '0,0')});

  const marks: Marks = {};
  if (needsCheck('price')) {
    if (isNoPrice(item.price)) marks.onlinePrice = {...onlinePrice, errorMessage: t('menu.errorRequirePrice')};
    else if (isTooHigh(item.price)) marks.onlinePrice = {...onlinePrice, errorMessage: tooHighMessage};
  }
  if (needsCheck('selfPickupPrice') && isTooHigh(item.selfPickupPrice)) {
    marks.selfPickupPrice = {...selfPickupPrice, errorMessage: tooHighMessage};
  }
  return marks;
}

import {hasEqualContent} from '@/base/mergeChanges';
import {isVersionAllowed} from '@/base/version';
import {isFeatureFlagEnabled} from '@/config/flags';
import {getRemoteConfigValue} from '@/config/remoteConfig';
import {t} from '@/i18n/i18n';
import {formatNumber} from '@/i18n/numbers';
import type {UpdateMenuInput} from '@/services/graphql/types.generated';
import {validateSmpForm} from '@/shared/promotions/menuDiscount/validateSmpForm';
import {namesToSend, toItemInput} from '../../itemInput';
import {nameFault} from '../../nameFault';
import type {ItemForm} from '../../state/editMenuPage';
import {toWholeDays} from './discountInput';

export type ShopRules = {
  isMart: boolean;
  /** Whether the shop certainly doesn't sell for self-pickup. */
  lacksPickup: boolean;
  /** Whether the shop has a point of sale, and so a price for each sales channel. */
  posEnabled: boolean;
  highestPrice: number;
  /** The group of recommended items, which the platform fills. An item also needs another group. */
  recommendedGroupId?: string;
};

type Item = UpdateMenuInput['menu'];

/**
 * The input for the item as it was when the editor opened. Most values that staff haven't changed since are valid: they
 * may come from another program with other rules.
 */
type OpenedInput = UpdateMenuInput | undefined;

/** The fields of the form that need an error message. */
type Marks = Partial<ItemForm>;

/** True if the price is missing, invalid or 0. */
const isNoPrice = (price: number | null | undefined) => !(Number(price) > 0);

function markProduct({photoId, selectedDefaultPhotoId, unit}: Item, form: ItemForm): Marks {
  const marks: Marks = {};
  const needsUnit = isVersionAllowed(String(getRemoteConfigValue('martUnitAllowVersion')));
  if (!photoId && !selectedDefaultPhotoId) marks.photo = {...form.photo, errorMessage: t('martMenu.requiredImage')};
  if (needsUnit && !unit) marks.unit = {...form.unit, errorMessage: t('martMenu.requiredUnit')};
  return marks;
}

function lacksStoreFrontPrice({menu: item, channels}: UpdateMenuInput): boolean {
  const isFieldEmpty = item.offlinePrice === undefined;
  if (!isFieldEmpty) return isNoPrice(item.offlinePrice);
  // The store front price may stay empty if the item has another price: for delivery, or on a selected channel.
  const channelPrices = (channels ?? []).filter(({active}) => active).map(({price}) => price);
  return [item.price, ...channelPrices].every(isNoPrice);
}

function markChannelPrices(input: UpdateMenuInput, form: ItemForm, openedInput: OpenedInput): Marks {
  const {storeFrontChannelPrice, menuMultiChannelPrices} = form;
  const errorMessage = t('menu.pleaseEnterPrice');
  const marks: Marks = {};

  const wasStoreFrontPriceMissing =
    openedInput && lacksStoreFrontPrice(openedInput) && openedInput.menu.offlinePrice === input.menu.offlinePrice;
  if (storeFrontChannelPrice && lacksStoreFrontPrice(input) && !wasStoreFrontPriceMissing) {
    marks.storeFrontChannelPrice = {...storeFrontChannelPrice, errorMessage};
  }

  const isMissing = (index: number) => {
    const channel = input.channels?.[index];
    const isUnchanged = openedInput?.channels?.some(openedChannel => hasEqualContent(openedChannel, channel));
    return Boolean(channel?.active && isNoPrice(channel.price) && !isUnchanged);
  };
  if (menuMultiChannelPrices.some((_, index) => isMissing(index))) {
    marks.menuMultiChannelPrices = menuMultiChannelPrices.map((price, index) =>
      isMissing(index) ? {...price, errorMessage} : price,
    );
  }
  return marks;
}

const availabilityFields = ['deliveryAvailable', 'selfPickupAvailable', 'offlineAvailable'] as const;

function markPrices(
  item: Item,
  form: ItemForm,
  {lacksPickup, highestPrice}: ShopRules,
  openedInput: OpenedInput,
): Marks {
  const marks: Marks = {};
  const isSold = item.deliveryAvailable || item.offlineAvailable || (!lacksPickup && item.selfPickupAvailable);
  const isAvailabilityChanged = availabilityFields.some(field => item[field] !== openedInput?.menu[field]);
  if (!isSold && isAvailabilityChanged) marks.salesChannelErrorMessage = t('menu.errorSalesChannel');

  // If staff have switched on delivery, self-pickup or dine-in, the unchanged prices are checked, too.
  const isSwitchedOn = availabilityFields.some(field => item[field] && !openedInput?.menu[field]);
  const isUnchanged = (price: 'price' | 'selfPickupPrice') => !isSwitchedOn && item[price] === openedInput?.menu[price];
  const isTooHigh = (price: number | null | undefined) => Number(price) > highestPrice;
  const tooHighMessage = t('menu.errorOnlinePrice', {value: formatNumber(highestPrice, '0,0')});
  if (!isUnchanged('price')) {
    if (isNoPrice(item.price)) marks.onlinePrice = {...form.onlinePrice, errorMessage: t('menu.errorRequirePrice')};
    else if (isTooHigh(item.price)) marks.onlinePrice = {...form.onlinePrice, errorMessage: tooHighMessage};
  }
  if (!isUnchanged('selfPickupPrice') && isTooHigh(item.selfPickupPrice)) {
    marks.selfPickupPrice = {...form.selfPickupPrice, errorMessage: tooHighMessage};
  }
  return marks;
}

const discountFieldsOf = ({smpPromotion, smpPromotionDiscountType, onlinePrice, selfPickupPrice}: ItemForm) => [
  smpPromotion,
  smpPromotionDiscountType,
  onlinePrice.value,
  selfPickupPrice.value,
];

function markDiscount(form: ItemForm, openedForm: ItemForm | undefined): Marks {
  const {onlinePrice, selfPickupPrice, smpPromotion, smpPromotionDiscountType} = form;
  const isUnchanged = openedForm && hasEqualContent(discountFieldsOf(form), discountFieldsOf(openedForm));
  if (!smpPromotion || isUnchanged) return {};
  const {hasErrors, errors} = validateSmpForm({
    ...toWholeDays(smpPromotion),
    noExpired: smpPromotion.noExpired.value,
    discount: smpPromotion.discount,
    discountType: smpPromotionDiscountType,
    originalPrice: Number(onlinePrice.value),
    selfPickupPrice: selfPickupPrice.value === '' ? undefined : Number(selfPickupPrice.value),
  });
  return hasErrors ? {smpPromotionError: errors} : {};
}

function hasNameFault(form: ItemForm, openedForm?: ItemForm) {
  const names = namesToSend(form);
  const openedNames = openedForm && namesToSend(openedForm);
  return (['primary', 'english', 'thai'] as const).some(language =>
    nameFault(names[language], openedNames?.[language]),
  );
}

/**
 * Checks whether the item can be saved. `marks`: the wrong fields with their error messages, except for invalid names,
 * which `MenuName` marks. Input that hasn't changed since the editor opened is valid, but required fields, such as the
 * group, must be filled.
 */
export function findFaults(
  input: UpdateMenuInput,
  form: ItemForm,
  shop: ShopRules,
  openedForm?: ItemForm,
): {isValid: boolean; marks: Marks} {
  const {menu: item} = input;
  const openedInput = openedForm?.params?.item && toItemInput(0, 0, openedForm);
  const marks: Marks = shop.isMart ? markProduct(item, form) : {};
  if (!item.name.primary) {
    const errorMessage = t(shop.isMart ? 'martMenu.error_menu_name_required' : 'menu.error_menu_name_required');
    marks.primaryName = {...form.primaryName, errorMessage};
  }
  // Combos and bundles have no price per sales channel.
  const hasChannelPrices = shop.posEnabled && !form.isComboMenu && !form.isBundleMenu;
  Object.assign(
    marks,
    hasChannelPrices ? markChannelPrices(input, form, openedInput) : markPrices(item, form, shop, openedInput),
  );
  const needsOwnGroup = isFeatureFlagEnabled('dpq.omx-app.menu-validate-select-menu-group.allowed-version');
  const isInGroup = item.menuGroupIds?.some(id => !needsOwnGroup || String(id) !== shop.recommendedGroupId);
  if (!isInGroup) {
    marks.menuGroupIds = {...form.menuGroupIds, errorMessage: `*${t('menu.error_add_groups_required')}`};
  }
  Object.assign(marks, markDiscount(form, openedForm));
  return {isValid: Object.keys(marks).length === 0 && !hasNameFault(form, openedForm), marks};
}

/** Returns the first part of the form with an error, so that the editor can scroll there. */
export function findWrongPart(form: ItemForm, openedForm?: ItemForm) {
  const {photo, primaryName, menuMultiChannelPrices} = form;
  const prices = [form.onlinePrice, form.selfPickupPrice, form.storeFrontChannelPrice, ...menuMultiChannelPrices];
  if (photo.errorMessage || primaryName.errorMessage || hasNameFault(form, openedForm)) return 'names';
  // `unit` is the size of a grocery item. Its field is below the prices.
  if (form.salesChannelErrorMessage || [...prices, form.unit].some(field => field?.errorMessage)) return 'prices';
  if (Object.values(form.smpPromotionError).includes(true)) return 'discount';
  return form.menuGroupIds.errorMessage ? 'groups' : undefined;
}

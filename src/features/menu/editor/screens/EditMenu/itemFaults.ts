import {isVersionAllowed} from '@/base/version';
import {isFeatureFlagEnabled} from '@/config/flags';
import {getRemoteConfigValue} from '@/config/remoteConfig';
import {t} from '@/i18n/i18n';
import {formatNumber} from '@/i18n/numbers';
import type {UpdateMenuInput} from '@/services/graphql/types.generated';
import {validateSmpForm} from '@/shared/promotions/menuDiscount/validateSmpForm';
import {namesToSend} from '../../itemInput';
import {nameFault} from '../../nameFault';
import type {EditMenuPage} from '../../state/editMenuPage';
import {discountDays} from './discountInput';

export type Shop = {
  isMart: boolean;
  /** Has a price for each sales channel of its own. */
  posEnabled: boolean;
  /** Infinity where there is no limit. */
  highestPrice: number;
  /** The group that the platform fills. An item needs another one. */
  recommendedGroupId?: string;
};

type Item = UpdateMenuInput['menu'];

/** What the form shows at its fields after a failed check. */
type Marks = Partial<EditMenuPage>;

/** Also for a text that is no number. */
const isNoPrice = (price: number | null | undefined) => !(Number(price) > 0);

function markProduct({photoId, selectedDefaultPhotoId, unit}: Item, page: EditMenuPage): Marks {
  const needsUnit = isVersionAllowed(String(getRemoteConfigValue('martUnitAllowVersion')));
  return {
    ...(!photoId && !selectedDefaultPhotoId && {photo: {...page.photo, errorMessage: t('martMenu.requiredImage')}}),
    ...(needsUnit && !unit && {unit: {...page.unit, errorMessage: t('martMenu.requiredUnit')}}),
  };
}

function markChannelPrices({menu, channels}: UpdateMenuInput, page: EditMenuPage): Marks {
  const {storeFrontChannelPrice, menuMultiChannelPrices} = page;
  const errorMessage = t('menu.pleaseEnterPrice');
  const others = [menu.price, ...(channels ?? []).map(({active, price}) => (active ? price : undefined))];
  /** Left empty, the price at the store front is that of a delivery. */
  const isAsDelivery = menu.offlinePrice === undefined && !others.every(isNoPrice);
  const isMissing = (index: number) => Boolean(channels?.[index]?.active && isNoPrice(channels[index].price));
  return {
    ...(storeFrontChannelPrice &&
      !isAsDelivery &&
      isNoPrice(menu.offlinePrice) && {storeFrontChannelPrice: {...storeFrontChannelPrice, errorMessage}}),
    ...(menuMultiChannelPrices.some((_, index) => isMissing(index)) && {
      menuMultiChannelPrices: menuMultiChannelPrices.map((price, index) =>
        isMissing(index) ? {...price, errorMessage} : price,
      ),
    }),
  };
}

function markPrices(menu: Item, page: EditMenuPage, {isMart, highestPrice}: Shop): Marks {
  const isSold = menu.deliveryAvailable || menu.offlineAvailable || (!isMart && menu.selfPickupAvailable);
  const isTooHigh = (price: number | null | undefined) => Number(price) > highestPrice;
  const tooHigh = t('menu.errorOnlinePrice', {value: formatNumber(highestPrice, '0,0')});
  const onlineFault = isNoPrice(menu.price) ? t('menu.errorRequirePrice') : isTooHigh(menu.price) && tooHigh;
  return {
    ...(!isSold && {salesChannelErrorMessage: t('menu.errorSalesChannel')}),
    ...(onlineFault && {onlinePrice: {...page.onlinePrice, errorMessage: onlineFault}}),
    ...(isTooHigh(menu.selfPickupPrice) && {selfPickupPrice: {...page.selfPickupPrice, errorMessage: tooHigh}}),
  };
}

function markDiscount({onlinePrice, selfPickupPrice, smpPromotion, smpPromotionDiscountType}: EditMenuPage): Marks {
  if (!smpPromotion) return {};
  const {hasErrors, errors} = validateSmpForm({
    ...discountDays(smpPromotion),
    noExpired: smpPromotion.noExpired.value,
    discount: smpPromotion.discount,
    discountType: smpPromotionDiscountType,
    originalPrice: Number(onlinePrice.value),
    selfPickupPrice: selfPickupPrice.value === '' ? undefined : Number(selfPickupPrice.value),
  });
  return hasErrors ? {smpPromotionError: errors} : {};
}

/** What has to be mended before the item can be saved, for the fields of the form. Nothing when all is well. */
export function findFaults(input: UpdateMenuInput, page: EditMenuPage, shop: Shop): Marks | undefined {
  const {menu} = input;
  const {primary, thai, english} = menu.name;
  const nameMissing = t(shop.isMart ? 'martMenu.error_menu_name_required' : 'menu.error_menu_name_required');
  const countsRecommended = !isFeatureFlagEnabled('dpq.omx-app.menu-validate-select-menu-group.allowed-version');
  const isInGroup = menu.menuGroupIds?.some(id => countsRecommended || String(id) !== shop.recommendedGroupId);
  // Combos and bundles have the three prices of every shop.
  const hasChannelPrices = shop.posEnabled && !page.isComboMenu && !page.isBundleMenu;
  const marks: Marks = {
    ...(shop.isMart && markProduct(menu, page)),
    ...(!primary && {primaryName: {...page.primaryName, errorMessage: nameMissing}}),
    ...(hasChannelPrices ? markChannelPrices(input, page) : markPrices(menu, page, shop)),
    ...(!isInGroup && {
      menuGroupIds: {...page.menuGroupIds, errorMessage: `*${t('menu.error_add_groups_required')}`},
    }),
    ...markDiscount(page),
  };
  // The section of the names tells by itself what can't be in them.
  const isNamed = [primary, thai, english].every(name => !nameFault(name));
  return isNamed && Object.keys(marks).length === 0 ? undefined : marks;
}

/** The first part in which the form says that something is wrong. */
export function findWrongPart(page: EditMenuPage) {
  const {photo, primaryName, menuMultiChannelPrices} = page;
  const prices = [page.onlinePrice, page.selfPickupPrice, page.storeFrontChannelPrice, ...menuMultiChannelPrices];
  const hasNameFault = Object.values(namesToSend(page)).some(nameFault);
  if (photo.errorMessage || primaryName.errorMessage || hasNameFault) return 'names';
  // The size stands under the prices.
  if (page.salesChannelErrorMessage || [...prices, page.unit].some(field => field?.errorMessage)) return 'prices';
  if (Object.values(page.smpPromotionError).includes(true)) return 'discount';
  return page.menuGroupIds.errorMessage ? 'groups' : undefined;
}

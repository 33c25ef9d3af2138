import {getComboPromotionMultichannelEnabled} from '@/config/flags';
import {t} from '@/i18n/i18n';
import type {CreateMenuInput} from '@/services/graphql/types.generated';
import {sanitizeName} from '@/shared/menu/names';
import type {PartnerItem} from '@/shared/menu/state/partnerMenu';
import type {Field} from '@/store/formFields';
import {storeFrontPrice} from '../../../editor/screens/EditMenu/itemForm';
import type {MenuMultiChannelPrice} from '../../../editor/state/editMenuPage';
import {MultiChannelType} from '../../channelTypes';
import type {EditQuickMenuPage, QuickMenuFormItem} from '../../state/editQuickMenuPage';
import type {MultiChannel} from '../../state/multiChannel';

// The form for quick menus. With a feature flag, each item has three prices: for delivery, self-pickup and dine-in.

/** Returns the empty form for a quick menu. `channels`: the sales channels, for shops with a point of sale only. */
export function toFormItem({id, partnerId, name, image}: PartnerItem, channels?: MultiChannel[]): QuickMenuFormItem {
  const roamly = channels?.find(({type}) => type === MultiChannelType.Roamly);
  const roamlyPrice = roamly && {
    multiChannelId: roamly.id,
    currentPrice: '',
    active: true,
    type: MultiChannelType.Roamly,
    name: roamly.name,
  };
  return {
    id,
    partnerId,
    photoUrl: image?.smallUrl ?? '',
    photoId: image?.id,
    primaryName: {value: name.primary},
    englishName: {value: name.english ?? ''},
    primaryDescription: {value: ''},
    englishDescription: {value: ''},
    deliveryAvailable: true,
    onlinePrice: {value: ''},
    selfPickupAvailable: false,
    selfPickupPrice: {value: ''},
    offlineAvailable: false,
    offlinePrice: {value: ''},
    multiChannels: roamlyPrice ? [roamlyPrice] : [],
    customMultiChannels: channels ? [storeFrontPrice()] : [],
  };
}

/** Returns 0 for invalid input, such as ".". */
const toNumber = (price = '') => Number(price) || 0;

/** Without their own price, self-pickup and dine-in cost the same as delivery. */
const priceOrOnline = ({onlinePrice}: QuickMenuFormItem, {value}: Field<string>) =>
  toNumber(value || onlinePrice.value);

function toPriceInput(item: QuickMenuFormItem, posEnabled: boolean): Partial<CreateMenuInput['menu']> {
  const {deliveryAvailable, onlinePrice, selfPickupAvailable, selfPickupPrice, offlineAvailable, offlinePrice} = item;
  const hasThreePrices = getComboPromotionMultichannelEnabled();
  if (hasThreePrices) {
    return {
      deliveryAvailable,
      price: toNumber(onlinePrice.value),
      selfPickupAvailable,
      selfPickupPrice: priceOrOnline(item, selfPickupPrice),
      offlineAvailable,
      offlinePrice: priceOrOnline(item, offlinePrice),
    };
  }
  if (!posEnabled) return {deliveryAvailable: true, price: toNumber(onlinePrice.value)};
  const roamly = item.multiChannels.find(({type}) => type === MultiChannelType.Roamly);
  return {
    deliveryAvailable: true,
    price: toNumber(roamly?.currentPrice),
    offlinePrice: toNumber(item.customMultiChannels[0]?.currentPrice),
  };
}

/** If the item has three prices, the sales channels get the delivery price. */
function toChannelInput({multiChannels, deliveryAvailable, onlinePrice}: QuickMenuFormItem) {
  const hasThreePrices = getComboPromotionMultichannelEnabled();
  return multiChannels.map(({multiChannelId = '', currentPrice, active}) => ({
    id: multiChannelId,
    price: toNumber(hasThreePrices ? onlinePrice.value : currentPrice),
    active: hasThreePrices ? deliveryAvailable : active,
  }));
}

/** Returns the inputs that create the items. */
export const mapAddQuickMenus = (
  {quickMenuItems, menuGroupIds}: EditQuickMenuPage,
  restaurantId: number,
  posEnabled: boolean,
): CreateMenuInput[] =>
  quickMenuItems.map(item => {
    const primary = sanitizeName(item.primaryDescription.value);
    return {
      channels: posEnabled ? toChannelInput(item) : [],
      menu: {
        ...toPriceInput(item, posEnabled),
        description: {primary, thai: primary, english: sanitizeName(item.englishDescription.value)},
        hideFromKelvra: false,
        menuGroupIds: menuGroupIds.value,
        name: {primary: item.primaryName.value, english: item.englishName.value},
        outOfStock: false,
        partnerMenuItemId: item.id,
        photoId: item.photoId,
        propertyIds: [],
        recommended: false,
        restaurantId,
      },
    };
  });

function findOnlineFault({value}: Field<string>): string | undefined {
  if (value === '' || Number.isNaN(Number(value))) return t('error.validation');
  return Number(value) === 0 ? t('addQuickMenu.formError.price') : undefined;
}

/** Doesn't check the self-pickup price. */
function checkThreePrices(item: QuickMenuFormItem): QuickMenuFormItem {
  const {onlinePrice, offlinePrice, deliveryAvailable, selfPickupAvailable, offlineAvailable} = item;
  const isSold = deliveryAvailable || selfPickupAvailable || offlineAvailable;
  const onlineFault = isSold ? findOnlineFault(onlinePrice) : t('menu.errorSalesChannel');
  const isOfflinePriceWrong = offlinePrice.value !== '' && toNumber(offlinePrice.value) === 0;
  if (!onlineFault && !isOfflinePriceWrong) return item;
  return {
    ...item,
    onlinePrice: {...onlinePrice, errorMessage: onlineFault},
    offlinePrice: {...offlinePrice, errorMessage: isOfflinePriceWrong ? t('error.validation') : undefined},
  };
}

function checkOnlinePrice(item: QuickMenuFormItem): QuickMenuFormItem {
  const errorMessage = findOnlineFault(item.onlinePrice);
  return errorMessage ? {...item, onlinePrice: {...item.onlinePrice, errorMessage}} : item;
}

function checkChannelPrices(item: QuickMenuFormItem): QuickMenuFormItem {
  const {multiChannels, customMultiChannels} = item;
  const hasNoPrice = ({active, currentPrice}: MenuMultiChannelPrice) => active && toNumber(currentPrice) === 0;
  if (![...multiChannels, ...customMultiChannels].some(hasNoPrice)) return item;
  const mark = (prices: MenuMultiChannelPrice[], errorMessage: string) =>
    prices.map(price => (hasNoPrice(price) ? {...price, errorMessage} : price));
  return {
    ...item,
    multiChannels: mark(multiChannels, t('menu.pleaseEnterPrice')),
    customMultiChannels: mark(customMultiChannels, t('error.validation')),
  };
}

/** Returns the item with an error message at each wrong price, or the same item if all are right. */
function checkItem(item: QuickMenuFormItem, posEnabled: boolean): QuickMenuFormItem {
  const hasThreePrices = getComboPromotionMultichannelEnabled();
  if (hasThreePrices) return checkThreePrices(item);
  return posEnabled ? checkChannelPrices(item) : checkOnlinePrice(item);
}

/** Returns the fields of the form with error messages, or undefined if all input is valid. */
export function findFaults(
  {quickMenuItems, menuGroupIds}: EditQuickMenuPage,
  posEnabled: boolean,
): Partial<EditQuickMenuPage> | undefined {
  const checked = quickMenuItems.map(item => checkItem(item, posEnabled));
  const hasGroup = menuGroupIds.value.length > 0;
  if (hasGroup && checked.every((item, index) => item === quickMenuItems[index])) return undefined;
  const errorMessage = hasGroup ? undefined : t('menu.error_add_groups_required');
  return {quickMenuItems: checked, menuGroupIds: {...menuGroupIds, errorMessage}};
}

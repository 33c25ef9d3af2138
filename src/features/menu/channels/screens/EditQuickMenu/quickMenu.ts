import {getComboPromotionMultichannelEnabled} from '@/config/flags';
import type {CreateMenuInput} from '@/services/graphql/types.generated';
import {sanitizeName} from '@/shared/menu/names';
import type {PartnerItem} from '@/shared/menu/state/partnerMenu';
import type {Field} from '@/store/formFields';
import {storeFrontPrice} from '../../../editor/screens/EditMenu/itemForm';
import {MultiChannelType} from '../../channelTypes';
import type {EditQuickMenuPage, QuickMenuFormItem} from '../../state/editQuickMenuPage';
import type {MultiChannel} from '../../state/multiChannel';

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
export const toNumber = (price = '') => Number(price) || 0;

/**
 * Returns which prices the form has for each item:
 * - "three": for delivery, self-pickup and dine-in. This needs a feature flag.
 * - "channels": for the store front and the sales channels.
 * - "single": for delivery only.
 */
export function getPriceKind(posEnabled: boolean): 'three' | 'channels' | 'single' {
  const hasThreePrices = getComboPromotionMultichannelEnabled();
  if (hasThreePrices) return 'three';
  return posEnabled ? 'channels' : 'single';
}

/** Without their own price, self-pickup and dine-in cost the same as delivery. */
const priceOrOnline = ({onlinePrice}: QuickMenuFormItem, {value}: Field<string>) =>
  toNumber(value || onlinePrice.value);

function toPriceInput(item: QuickMenuFormItem, posEnabled: boolean): Partial<CreateMenuInput['menu']> {
  const {deliveryAvailable, onlinePrice, selfPickupAvailable, selfPickupPrice, offlineAvailable, offlinePrice} = item;
  const roamly = item.multiChannels.find(({type}) => type === MultiChannelType.Roamly);
  switch (getPriceKind(posEnabled)) {
    case 'three':
      return {
        deliveryAvailable,
        price: toNumber(onlinePrice.value),
        selfPickupAvailable,
        selfPickupPrice: priceOrOnline(item, selfPickupPrice),
        offlineAvailable,
        offlinePrice: priceOrOnline(item, offlinePrice),
      };
    case 'channels':
      return {
        deliveryAvailable: true,
        price: toNumber(roamly?.currentPrice),
        offlinePrice: toNumber(item.customMultiChannels[0]?.currentPrice),
      };
    case 'single':
      return {deliveryAvailable: true, price: toNumber(onlinePrice.value)};
  }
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

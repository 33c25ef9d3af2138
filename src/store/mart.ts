import {BUSINESS_TYPE} from '@/base/constants/businesses';
import {getRemoteConfigValue} from '@/config/remoteConfig';

import type {Business} from './business';
import {getStore} from './current';
import {useRestaurantPart} from './useRestaurant';

const isMartMode = (uiMode: string | null | undefined, shop: Business | undefined) =>
  (uiMode || shop?.businessInformation?.uiMode) === BUSINESS_TYPE.MART;

/** True if `uiMode` is a mart (grocery shop). Without `uiMode`, true if the shop of the page is a mart. */
export const useIsMart = (uiMode?: string | null) => useRestaurantPart(shop => isMartMode(uiMode, shop));

/** True if `uiMode` is a mart. Without `uiMode`, true if the managed shop is a mart. For code outside components. */
export const isMart = (uiMode?: string | null) => isMartMode(uiMode, getStore().getState().restaurant.value);

export const isMartWithFlag = (uiMode?: string | null) => isMart(uiMode) && getRemoteConfigValue('isShowMartMode');

/** True if the managed shop is a mart whose category may use the platform's product photos. */
export function isMartGetDefaultPhoto(): boolean {
  const {config, restaurant} = getStore().getState();
  const {defaultProductPhotoAllowedCategoryIds: allowed, defaultProductPhotoRestrictCategoryEnable: isOn} =
    config.value?.omxConfig ?? {};
  const category = String(restaurant.value?.businessInformation?.categories?.main?.id);
  return isOn === true && isMart() && (allowed ?? []).some(id => id.trim() === category);
}

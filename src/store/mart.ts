import {BUSINESS_TYPE} from '@/base/constants/businesses';
import {getRemoteConfigValue} from '@/config/remoteConfig';

import type {Business} from './business';
import {getStore} from './current';
import {useRestaurantPart} from './useRestaurant';

const isMartMode = (uiMode: string | null | undefined, shop: Business | undefined) =>
  (uiMode || shop?.businessInformation?.uiMode) === BUSINESS_TYPE.MART;

/** Whether the given mode, or else the shop of the screen, is a grocery shop. */
export const useIsMart = (uiMode?: string | null) => useRestaurantPart(shop => isMartMode(uiMode, shop));

/** The same for code outside components, which asks the business being managed. */
export const isMart = (uiMode?: string | null) => isMartMode(uiMode, getStore().getState().restaurant.value);

export const isMartWithFlag = (uiMode?: string | null) => isMart(uiMode) && getRemoteConfigValue('isShowMartMode');

/** Whether a mart of this category may use the platform's own photos of products. */
export function isMartGetDefaultPhoto(): boolean {
  const {config, restaurant} = getStore().getState();
  const {defaultProductPhotoAllowedCategoryIds: allowed, defaultProductPhotoRestrictCategoryEnable: isOn} =
    config.value?.omxConfig ?? {};
  const category = String(restaurant.value?.businessInformation?.categories?.main?.id);
  return isOn === true && isMart() && (allowed ?? []).some(id => id.trim() === category);
}

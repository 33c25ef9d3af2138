import {BUSINESS_TYPE} from '@/base/constants/businesses';
import {getRemoteConfigValue} from '@/config/remoteConfig';

import type {Business} from './business';
import {getStore} from './current';
import {useRestaurantPart} from './useRestaurant';

const isMartMode = (uiMode: string | null | undefined, shop: Business | undefined) =>
  (uiMode || shop?.businessInformation?.uiMode) === BUSINESS_TYPE.MART;

/** True if `uiMode`, or by default the shop that the page shows, is a mart (grocery shop). */
export const useIsMart = (uiMode?: string | null) => useRestaurantPart(shop => isMartMode(uiMode, shop));

/** Like `useIsMart`, for code outside components. By default, checks the managed shop (the one opened in the app). */
export const isMart = (uiMode?: string | null) => isMartMode(uiMode, getStore().getState().restaurant.value);

/** Like `isMart`, but false while the remote setting `isShowMartMode` is off. */
export const isMartWithFlag = (uiMode?: string | null) => isMart(uiMode) && getRemoteConfigValue('isShowMartMode');

/** True if the managed shop may use the platform's product photos. */
export function isMartGetDefaultPhoto(): boolean {
  const {config, restaurant} = getStore().getState();
  const {
    defaultProductPhotoAllowedCategoryIds: allowedCategories,
    defaultProductPhotoRestrictCategoryEnable: hasPhotos,
  } = config.value?.omxConfig ?? {};
  const category = String(restaurant.value?.businessInformation?.categories?.main?.id);
  return hasPhotos === true && isMart() && (allowedCategories ?? []).some(id => id.trim() === category);
}

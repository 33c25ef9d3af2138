import {BUSINESS_TYPE} from '@/base/constants/businesses';
import {getRemoteConfigValue} from '@/config/remoteConfig';

import {getStore} from './current';
import {useAppSelector} from './hooks';
import type {RootState} from './types';

const isMartIn = (state: RootState, uiMode?: string | null) =>
  (uiMode || state.restaurant.value?.businessInformation?.uiMode) === BUSINESS_TYPE.MART;

/** Whether the given mode, or else the business being managed, is a grocery shop. */
export const useIsMart = (uiMode?: string | null) => useAppSelector(state => isMartIn(state, uiMode));

/** The same for code outside components. */
export const isMart = (uiMode?: string | null) => isMartIn(getStore().getState(), uiMode);

export const isMartWithFlag = (uiMode?: string | null) => isMart(uiMode) && getRemoteConfigValue('isShowMartMode');

/** Whether a mart of this category may use the platform's own photos of products. */
export function isMartGetDefaultPhoto(): boolean {
  const {config, restaurant} = getStore().getState();
  const {defaultProductPhotoAllowedCategoryIds: allowed, defaultProductPhotoRestrictCategoryEnable: isOn} =
    config.value?.omxConfig ?? {};
  const category = String(restaurant.value?.businessInformation?.categories?.main?.id);
  return isOn === true && isMart() && (allowed ?? []).some(id => id.trim() === category);
}

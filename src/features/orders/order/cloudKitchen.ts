import {BUSINESS_TYPE} from '@/base/constants/businesses';
import type {Business} from '@/store/business';
import {getStore} from '@/store/current';
import {useAppSelector} from '@/store/hooks';
import type {RootState} from '@/store/types';

/** True if the business is a cloud kitchen. Without a business, the app's mode counts. */
const selectIsCloudKitchen = (state: RootState, business?: Partial<Business>) =>
  (business?.businessInformation?.uiMode ?? state.businessType) === BUSINESS_TYPE.CLOUD_KITCHEN;

export const isCloudKitchenBusiness = (business?: Partial<Business>) =>
  selectIsCloudKitchen(getStore().getState(), business);

/** True if the business of the open order is a cloud kitchen. */
export const useIsCloudKitchen = () =>
  useAppSelector(state => selectIsCloudKitchen(state, state.ui.orderDetailPage.restaurant));

/** Cloud kitchens have no ready button. */
export const useReadyToPickupEnabled = () => useAppSelector(state => !selectIsCloudKitchen(state));

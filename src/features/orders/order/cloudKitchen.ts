import {BUSINESS_TYPE} from '@/base/constants/businesses';
import type {Business} from '@/store/business';
import {getStore} from '@/store/current';
import {useAppSelector} from '@/store/hooks';
import type {RootState} from '@/store/types';

/** Of the given business; without one, of the mode that the app runs in. */
const selectIsCloudKitchen = (state: RootState, business?: Partial<Business>) =>
  (business?.businessInformation?.uiMode ?? state.businessType) === BUSINESS_TYPE.CLOUD_KITCHEN;

export const isCloudKitchenBusiness = (business?: Partial<Business>) =>
  selectIsCloudKitchen(getStore().getState(), business);

/** Of the business of the open order; without one, of the app's mode. */
export const useIsCloudKitchen = () =>
  useAppSelector(state => selectIsCloudKitchen(state, state.ui.orderDetailPage.restaurant));

/** Cloud kitchens have no ready button. */
export const useReadyToPickupEnabled = () => useAppSelector(state => !selectIsCloudKitchen(state));

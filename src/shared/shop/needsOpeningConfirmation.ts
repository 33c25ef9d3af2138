import {hasPermissionInNamespace} from '@/store/permissionSelectors';
import type {RootState} from '@/store/types';
import {getDeliveryHours} from './openingHours';

/** True if the user has to confirm that the shop opens today. Only asks users who have the permission to answer. */
export const needsOpeningConfirmation = (state: RootState, business = state.restaurant.value): boolean =>
  Boolean(business?.businessSetting?.showPopupManualOpen) &&
  getDeliveryHours(business).length > 0 &&
  hasPermissionInNamespace(state, 'BIZINFO_MANAGE_DELIVERY_STATUS');

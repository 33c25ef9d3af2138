/*
 * Fetches a business from the server and passes its billing part on in two ways: to the store and
 * to the caller. The user id and the finance permission are read from the state before the request
 * starts.
 */
import {isManagedShop} from '@/store/failIfShopChanges';
import {getBusiness} from '@/store/operations/reloadBusiness';
import {hasPermissionInNamespace} from '@/store/permissionSelectors';
import {requireUserId} from '@/store/requireUserId';
import type {AppThunk} from '@/store/types';
import {whileFetching} from '@/store/whileFetching';

import {type BillingInfo, eventBillingInfo} from '../state/billingInfo';

export const actionsBillingInfo = {
  /** Returns how a shop pays its fees. The store only keeps this for the managed shop. */
  getBillingInfo:
    (restaurantId: number): AppThunk<Promise<BillingInfo | null | undefined>> =>
    async (dispatch, getState) => {
      const userId = requireUserId(getState(), 'UserId in userSetting not found');
      const hasFinancePermission = hasPermissionInNamespace(getState(), 'FINANCE_FINANCE');
      const {my} = await whileFetching(dispatch, eventBillingInfo.setBillingInfoFetching, () =>
        getBusiness(userId, restaurantId, hasFinancePermission),
      );
      const billing = my.business?.billingInfo;
      // Checked after the response has arrived, so switching shops while waiting counts. The
      // caller gets the billing details either way.
      if (isManagedShop(restaurantId)) dispatch(eventBillingInfo.setBillingInfo(billing));
      return billing;
    },
};

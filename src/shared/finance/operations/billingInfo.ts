import {getRefactorShowErrorPopupLogicEnabled} from '@/config/flags';
import {getGraphqlSdk} from '@/services/graphql/sdk';
import {hasPermissionInNamespace} from '@/store/permissionSelectors';
import {requireUserId} from '@/store/requireUserId';
import type {AppThunk} from '@/store/types';
import {whileFetching} from '@/store/whileFetching';

import {eventBillingInfo} from '../state/billingInfo';

export const actionsBillingInfo = {
  /** Loads how a business pays its fees. */
  getBillingInfo:
    (restaurantId: number): AppThunk<Promise<void>> =>
    async (dispatch, getState) => {
      const userId = requireUserId(getState(), 'UserId in userSetting not found');
      const hasFinancePermission = hasPermissionInNamespace(getState(), 'FINANCE_FINANCE');
      await whileFetching(dispatch, eventBillingInfo.setBillingInfoFetching, async () => {
        const {my} = await getGraphqlSdk().getBusiness(
          {userId, restaurantId, hasFinancePermission},
          {showDefaultAlert: !getRefactorShowErrorPopupLogicEnabled()},
        );
        dispatch(eventBillingInfo.setBillingInfo(my.business?.billingInfo));
      });
    },
};

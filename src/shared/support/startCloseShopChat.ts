import {failIfPageChanges} from '@/base/failIfPageChanges';
import {actionsBillingInfo} from '@/shared/finance/operations/billingInfo';
import type {Business} from '@/store/business';
import type {AppThunk} from '@/store/types';

import {startSalesforceChat} from './supportChat';

/** What a shop that wants to leave is about, for support. */
export function getCloseShopChatUseCase(hasDebt: boolean, gpActive: boolean) {
  const billing = gpActive ? 'GP_ACTIVE' : 'GP_NOT_ACTIVE';
  const debt = hasDebt ? 'HAS_DEBT' : 'HAS_NO_DEBT';
  return `CLOSE_SHOP_${billing}_${debt}` as const;
}

/** Hands over to support, which needs to know first what the shop owes and what still runs. */
export const startCloseShopChat =
  (business: Business): AppThunk<Promise<void>> =>
  async dispatch => {
    const billing = await failIfPageChanges(() => dispatch(actionsBillingInfo.getBillingInfo(business.id)));
    const {gpSummary} = business;
    const gpActive = billing?.active ?? false;
    const useCase = gpSummary ? getCloseShopChatUseCase((gpSummary.outstandingBalance ?? 0) > 0, gpActive) : undefined;
    startSalesforceChat({restaurant: business, useCase});
  };

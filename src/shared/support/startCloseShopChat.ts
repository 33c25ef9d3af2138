import {failIfPageChanges} from '@/base/failIfPageChanges';
import {actionsBillingInfo} from '@/shared/finance/operations/billingInfo';
import type {Business} from '@/store/business';
import type {AppThunk} from '@/store/types';

import {startSalesforceChat} from './supportChat';

/** Returns the chat's topic for a shop that leaves the platform. */
export function getCloseShopChatUseCase(hasDebt: boolean, gpActive: boolean) {
  const contract = gpActive ? 'GP_ACTIVE' : 'GP_NOT_ACTIVE';
  const debt = hasDebt ? 'HAS_DEBT' : 'HAS_NO_DEBT';
  return `CLOSE_SHOP_${contract}_${debt}` as const;
}

/** Opens the chat for a shop that leaves the platform. Support has to know its debts and contract. */
export const startCloseShopChat =
  (business: Business): AppThunk<Promise<void>> =>
  async dispatch => {
    // If another page is in front by then, such as a new order, the chat doesn't open.
    const billing = await failIfPageChanges(() => dispatch(actionsBillingInfo.getBillingInfo(business.id)));
    const {gpSummary} = business;
    const hasDebt = (gpSummary?.outstandingBalance ?? 0) > 0;
    const useCase = gpSummary ? getCloseShopChatUseCase(hasDebt, billing?.active ?? false) : undefined;
    startSalesforceChat({restaurant: business, useCase});
  };

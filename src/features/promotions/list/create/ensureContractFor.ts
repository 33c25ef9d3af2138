import {customTrackEvent, EVENT_ACTION} from '@/base/tracking';
import {PromotionCreateType} from '@/shared/promotions/kinds';
import {openGpSelfSignUp} from '@/shared/shop/openGpSelfSignUp';
import {startSalesforceChat} from '@/shared/support/supportChat';
import {getStore} from '@/store/current';

import {isRealGPEnabled} from '../selectors';

const {ComboPromotion, MinimumPurchasePromotion} = PromotionCreateType;

/**
 * Returns true if the shop's contract allows this kind of promotion. If not, opens the sign-up for the contract, or the
 * support chat.
 */
export function ensureContractFor(choice: PromotionCreateType): boolean {
  const state = getStore().getState();
  const needsGpContract = choice === ComboPromotion || choice === MinimumPurchasePromotion;
  if (!needsGpContract) return true;
  if (!isRealGPEnabled(state)) {
    customTrackEvent({ec: `create${choice}NoGp`, ea: EVENT_ACTION.click});
    openGpSelfSignUp('promotion', choice);
    return false;
  }
  const restaurant = state.restaurant.value;
  if (choice === MinimumPurchasePromotion && !restaurant?.cashCollection) {
    startSalesforceChat({restaurant});
    return false;
  }
  return true;
}

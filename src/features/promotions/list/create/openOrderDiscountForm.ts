import {execPromise} from '@/base/execPromise';
import {fireAndForget} from '@/base/fireAndForget';
import {getCurrentRoute, navigate} from '@/base/navigate';
import {withinTime} from '@/base/withinTime';
import {actionsPromotion} from '@/shared/promotions/operations/promotion';
import {getStore} from '@/store/current';
import {actionsStorage} from '@/store/operations/storage';

import {refuseAtOrderDiscountLimit} from './limitAlert';

/** Wait this long for the number of order discounts, then open the form. The server checks the limit, too. */
const COUNT_TIMEOUT_MS = 10_000;

/** Opens the form of a new order discount, unless the shop has reached the limit. */
export async function openOrderDiscountForm() {
  const {dispatch, getState} = getStore();
  const {restaurant, storage} = getState();
  const badges = {...storage.newBadgeMinimumPurchasePromotion, [restaurant.value?.id ?? 0]: false};
  fireAndForget(dispatch(actionsStorage.set('newBadgeMinimumPurchasePromotion', badges)));

  const opener = getCurrentRoute();
  const count = dispatch(actionsPromotion.getActiveMinimumPurchasePromotionCount());
  const [, failure] = await execPromise(withinTime(count, COUNT_TIMEOUT_MS, 'The order discounts were not counted'));
  if (getCurrentRoute() !== opener) return;
  const isAtLimit = !failure && dispatch(refuseAtOrderDiscountLimit());
  if (!isAtLimit) navigate('minimumPurchasePromotionCreate');
}

import {secondsSince} from '@/base/secondsSince';
import type {OrderDetail} from '@/shared/orders/orderRecord';
import type {Business} from '@/store/business';
import {businessSelectors} from '@/store/businessSelectors';
import type {RootState} from '@/store/types';

export const selectBusinessOf = (state: RootState, order?: OrderDetail) =>
  businessSelectors.allBusinessList(state).find(({id}) => id === order?.business?.id);

/**
 * Returns the limits for accepted orders that the shop cancels by itself: `duration` in seconds since the acceptance,
 * `quota` per week, and the `count` of this week so far.
 */
export const getCancelLimits = (business?: Business) => ({
  duration: business?.businessSetting?.cancelAfterAcceptDuration ?? 0,
  quota: business?.businessSetting?.cancelAfterAcceptQuota ?? 0,
  count: business?.businessState?.cancelAfterAcceptCount ?? 0,
});

/** True if the order was accepted recently enough, in full seconds. */
export const isWithinCancelWindow = ({acceptedTime}: OrderDetail, business?: Business) =>
  secondsSince(acceptedTime ?? 0) <= getCancelLimits(business).duration;

export function isWithinCancelQuota(business?: Business) {
  const {count, quota} = getCancelLimits(business);
  return count < quota;
}

import {secondsSince} from '@/base/secondsSince';
import type {OrderDetail} from '@/shared/orders/orderRecord';
import type {Business} from '@/store/business';
import {businessSelectors} from '@/store/businessSelectors';
import type {RootState} from '@/store/types';

/** The order's business with its limits, as the server last told of it. */
export const selectBusinessOf = (state: RootState, order?: OrderDetail) =>
  businessSelectors.allBusinessList(state).find(({id}) => id === order?.business?.id);

/** What the business may cancel by itself after it has accepted, and how often it has done so this week. */
export const getCancelLimits = (business?: Business) => ({
  duration: business?.businessSetting?.cancelAfterAcceptDuration ?? 0,
  quota: business?.businessSetting?.cancelAfterAcceptQuota ?? 0,
  count: business?.businessState?.cancelAfterAcceptCount ?? 0,
});

/** Reads the clock: the last second still counts. */
export const isWithinCancelWindow = ({acceptedTime}: OrderDetail, business?: Business) =>
  secondsSince(acceptedTime ?? 0) <= getCancelLimits(business).duration;

export function isWithinCancelQuota(business?: Business) {
  const {count, quota} = getCancelLimits(business);
  return count < quota;
}

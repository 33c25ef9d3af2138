import {ORDER_STATUS} from '@/base/constants/orders';
import {isWithinCancelQuota, isWithinCancelWindow} from '@/features/orders/order/cancelLimits';
import {finishLabels} from '@/shared/orders/orderEnd';
import type {OrderDetail} from '@/shared/orders/orderRecord';
import type {Business} from '@/store/business';

/** True if the shop can still cancel the order without support. */
export function getIsOrderSelfCancelable(order: OrderDetail, business?: Business): boolean {
  if (order.orderStatus === ORDER_STATUS.CREATED) return true;
  if (order.orderStatus !== ORDER_STATUS.IN_PROGRESS || order.governmentCampaign?.campaignType) return false;
  // The time limit and the weekly quota only apply to orders for the platform's riders, not to pickups, for example.
  const isWithoutRider = order.customerType in finishLabels;
  return isWithoutRider || (isWithinCancelQuota(business) && isWithinCancelWindow(order, business));
}

import {CUSTOMER_TYPE, ORDER_STATUS} from '@/base/constants/orders';
import {isWithinCancelWindow, isWithinQuota} from '@/features/orders/order/cancelLimits';
import type {OrderDetail} from '@/shared/orders/orderRecord';
import type {Business} from '@/store/business';

/** Whether the shop may still cancel the order without support. */
export function getIsOrderSelfCancelable(order: OrderDetail, business?: Business): boolean {
  if (order.orderStatus === ORDER_STATUS.CREATED) return true;
  if (order.orderStatus !== ORDER_STATUS.IN_PROGRESS) return false;
  return (
    order.customerType === CUSTOMER_TYPE.PICKUP || (isWithinQuota(business) && isWithinCancelWindow(order, business))
  );
}

import {CUSTOMER_TYPE} from '@/base/constants/orders';
import {fireAndForget} from '@/base/fireAndForget';
import {navigate} from '@/base/navigate';
import {getDriverArrivedVisibleEnabled, getReduceOrderReadCallEnabled} from '@/config/flags';
import {loadAhead} from '@/features/orders/order/loadAhead';
import {actionsOrder} from '@/features/orders/order/operations/order';
import {t} from '@/i18n/i18n';
import {getStore} from '@/store/current';
import type {ListedOrder} from '@/store/listedOrder';
import {orderListTracker} from './orderListTracker';

/** The order opens without waiting for the server. With the flag on, opening it marks it as read. */
function markAsRead({id}: ListedOrder) {
  if (!getReduceOrderReadCallEnabled()) fireAndForget(getStore().dispatch(actionsOrder.read(id)));
}

const titleOf = ({customerType, tableLabel, customer}: ListedOrder) =>
  `${t('order.order_name')} ${
    customerType === CUSTOMER_TYPE.DINE_IN ? t('order.table', {value: tableLabel}) : (customer?.name ?? '')
  }`;

function open({id, business}: ListedOrder, title?: string) {
  if (business) loadAhead({orderId: id, businessId: business.id});
  navigate('orderDetail', {orderId: id, businessId: business?.id, title});
}

/** From the list of a tab. */
export function openListedOrder(order: ListedOrder, index: number) {
  const driverArrivedTime = getDriverArrivedVisibleEnabled() ? order.driverArrivedTime : undefined;
  orderListTracker.trackOrderClick(order.paid, index, order.orderType, order.orderId, driverArrivedTime);
  if (order.new) markAsRead(order);
  open(order, titleOf(order));
}

/** From the new orders that stand together with the unpaid ones. */
export function openNewOrder(order: ListedOrder) {
  if (order.new) markAsRead(order);
  open(order);
}

export const openFoundOrder = (order: ListedOrder) => open(order);

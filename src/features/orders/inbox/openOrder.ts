import {CUSTOMER_TYPE} from '@/base/constants/orders';
import {navigate} from '@/base/navigate';
import {getDriverArrivedVisibleEnabled} from '@/config/flags';
import {loadAhead} from '@/features/orders/order/loadAhead';
import {t} from '@/i18n/i18n';
import type {ListedOrder} from '@/store/listedOrder';
import {orderListTracker} from './orderListTracker';

const getTitle = ({customerType, tableLabel, customer}: ListedOrder) =>
  `${t('order.order_name')} ${
    customerType === CUSTOMER_TYPE.DINE_IN ? t('order.table', {value: tableLabel}) : (customer?.name ?? '')
  }`;

function open({id, business}: ListedOrder, params?: {title?: string; showsCancelled?: boolean}) {
  if (business) loadAhead({orderId: id, businessId: business.id});
  navigate('orderDetail', {orderId: id, businessId: business?.id, ...params});
}

/** For lists without sections. */
export function openAndTrackOrder(order: ListedOrder, index: number) {
  const driverArrivedTime = getDriverArrivedVisibleEnabled() ? order.driverArrivedTime : undefined;
  orderListTracker.trackOrderClick(order.paid, index, order.orderType, order.orderId, driverArrivedTime);
  open(order, {title: getTitle(order)});
}

/** For lists with sections, whose presses aren't tracked. */
export const openOrder = (order: ListedOrder) => open(order);

/** For the search, which also finds cancelled orders. Their page says why they were cancelled. */
export const openFoundOrder = (order: ListedOrder) => open(order, {showsCancelled: true});

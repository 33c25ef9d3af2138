import {CUSTOMER_TYPE} from '@/base/constants/orders';
import {mapOrderStatusToOrderTabStatus} from '@/features/orders/order/orderStates';
import {formatDate} from '@/i18n/dates';
import {t} from '@/i18n/i18n';
import {isCancelled} from '@/shared/orders/orderEnd';
import type {OrderDetail} from '@/shared/orders/orderRecord';

const ORDER_DETAIL_DATE_TIME_FORMAT = 'D MMM YY, HH:mm';
const MINUTE_MS = 60_000;

export const formatTime = (time: number) => formatDate(time, ORDER_DETAIL_DATE_TIME_FORMAT);

function formatCookingTime(ms: number): string {
  if (ms >= 60 * MINUTE_MS) return t('order.cooking_time_exceed_hour');
  const seconds = Math.floor((ms % MINUTE_MS) / 1000);
  return t('order.cooking_time_unit', {
    minute: Math.floor(ms / MINUTE_MS),
    second: String(seconds).padStart(2, '0'),
  });
}

/**
 * Returns when a delivery was ready, and how long the kitchen has cooked. If the order has left without a press on
 * "Ready", the lines say so.
 */
function getCookingLines({orderStatus, customerType, orderReadyToPickUpTime: readyTime, acceptedTime}: OrderDetail) {
  if (customerType !== CUSTOMER_TYPE.DELIVERY) return [];
  const toLines = (ready: string, cooking: string) => [
    t('order.ready_to_pick_up_time', {time: ready}),
    t('order.cooking_time', {time: cooking}),
  ];
  if (readyTime) return toLines(formatTime(readyTime), formatCookingTime(readyTime - (acceptedTime ?? 0)));
  const hasLeft = ['DELIVERING', 'FINISH'].includes(mapOrderStatusToOrderTabStatus(orderStatus) ?? '');
  return hasLeft ? toLines(t('order.not_clicked_ready_to_pick_up'), '-') : [];
}

/** Returns what has happened to the order since it was placed, one line each. */
export function getOrderTimes(order: OrderDetail): string[] {
  const {acceptedTime, acceptedBy, revenueRecognitionTime: endTime, orderStatus} = order;
  const endTextKey = isCancelled(orderStatus) ? 'order.order_canceled' : 'order.order_revenue_recognition_time';
  return [
    ...(acceptedTime ? [t('order.accepted_time', {time: formatTime(acceptedTime)})] : []),
    ...(acceptedBy ? [t('order.accepted_by', {name: acceptedBy})] : []),
    ...getCookingLines(order),
    ...(endTime ? [`${t(endTextKey)}: ${formatTime(endTime)}`] : []),
  ];
}

import {
  PREDEFINED_REASONS,
  PREDEFINED_REASONS_AUTO_ACCEPT,
  PREDEFINED_REASONS_HALFHALF,
  PREDEFINED_REASONS_MANUAL_ACCEPT,
} from '@/base/constants/cancelReasons';
import {CUSTOMER_TYPE, ORDER_STATUS} from '@/base/constants/orders';
import {t} from '@/i18n/i18n';
import type {OrderDetail} from '@/shared/orders/orderRecord';
import type {Business} from '@/store/business';

import {getIsInProgressDeliveryCancel, hasAutoAccept, hasHalfHalfSubsidy} from './cancelTerms';

type StandardReason = keyof typeof PREDEFINED_REASONS_AUTO_ACCEPT;
type HalfHalfReason = keyof typeof PREDEFINED_REASONS_HALFHALF;
export type Reason = StandardReason | HalfHalfReason;

const {OUT_OF_STOCK, NOT_AVAILABLE, ALMOST_CLOSE, SHOP_CLOSED} = PREDEFINED_REASONS_AUTO_ACCEPT;

// A reason says why staff cancel an order. There are three kinds:
// - Standard reasons, such as "OUT_OF_STOCK".
// - Half-half reasons, for orders of which the government pays a part.
// - Custom reasons: texts that staff have typed.

// `PREDEFINED_REASONS_AUTO_ACCEPT` has all standard reasons. The other lists, such as `PREDEFINED_REASONS`, have fewer.
export const isStandardReason = (reason: string): reason is StandardReason =>
  Object.hasOwn(PREDEFINED_REASONS_AUTO_ACCEPT, reason);

export const isHalfHalfReason = (reason: string): reason is HalfHalfReason =>
  Object.hasOwn(PREDEFINED_REASONS_HALFHALF, reason);

export const isCustomReason = (reason: string) => !isStandardReason(reason) && !isHalfHalfReason(reason);

/**
 * Returns the reasons from which staff can choose, besides a text of their own. "ALMOST_CLOSE" is only for orders that
 * are accepted automatically. Staff who have accepted a delivery themselves can't say "SHOP_CLOSED" any more either.
 */
export function getOfferedReasons(order: OrderDetail, restaurant: Business): Reason[] {
  const hasPos = restaurant.mxEnabled;
  if (hasPos) return getReasonsWithPos(order);
  if (order.customerType === CUSTOMER_TYPE.DINE_IN) return [OUT_OF_STOCK];
  if (hasHalfHalfSubsidy(order)) return Object.values(PREDEFINED_REASONS_HALFHALF);
  if (hasAutoAccept(order)) return Object.values(PREDEFINED_REASONS_AUTO_ACCEPT);
  const isAcceptedDelivery = getIsInProgressDeliveryCancel(order);
  return Object.values(isAcceptedDelivery ? PREDEFINED_REASONS_MANUAL_ACCEPT : PREDEFINED_REASONS);
}

/** Never offers "out of stock": the shop's POS has its stock. */
function getReasonsWithPos(order: OrderDetail): Reason[] {
  if (order.orderStatus !== ORDER_STATUS.IN_PROGRESS) return [NOT_AVAILABLE, SHOP_CLOSED];
  // Staff who have accepted the order themselves can't say any more that the shop is closed.
  return hasAutoAccept(order) ? [NOT_AVAILABLE, ALMOST_CLOSE, SHOP_CLOSED] : [NOT_AVAILABLE];
}

export const getReasonLabel = (order: OrderDetail, reason: Reason) =>
  isStandardReason(reason) && getIsInProgressDeliveryCancel(order) && !hasHalfHalfSubsidy(order)
    ? t(`order.inProgressCancelReason.${reason}`)
    : t(`order.cancel_reason.${reason}`);

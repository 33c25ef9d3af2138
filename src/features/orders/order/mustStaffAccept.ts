import {CUSTOMER_TYPE} from '@/base/constants/orders';
import {knownOrder, type OrderIds} from '@/shared/orders/knownOrders';

/** The customer types whose orders a device may accept automatically. */
const AUTO_ACCEPTABLE: readonly string[] = [CUSTOMER_TYPE.DELIVERY, CUSTOMER_TYPE.PICKUP, CUSTOMER_TYPE.CLOUD_KITCHEN];

export type NewOrder = OrderIds & {
  /** The accepter by the shop's setting. After the server has refused an automatic acceptance, "staff". */
  acceptedBy: 'device' | 'server' | 'staff';
  customerType?: string;
  /** The text of the push message's notification. */
  text?: string;
};

/** True if neither a device nor the server accepts the order. */
export function mustStaffAccept({orderId, acceptedBy, customerType = ''}: Omit<NewOrder, 'businessId'>): boolean {
  if (acceptedBy === 'staff') return true;
  if (acceptedBy === 'device' && !AUTO_ACCEPTABLE.includes(customerType)) return true;
  // After the server has refused an automatic acceptance, `alertStaff` notes until when staff have to accept the order.
  return knownOrder(orderId).acceptBefore !== undefined;
}

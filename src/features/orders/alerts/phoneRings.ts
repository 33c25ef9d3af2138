import {ORDER_STATUS} from '@/base/constants/orders';
import {initialAlertState} from '@/features/orders/order/alertStaff';
import {ringsUntilStaffCome} from '@/features/orders/order/businessOfOrder';
import {ORDER_SOUND_MS, pauseRinging} from '@/shared/alerts/orderSounds';
import {note, noteIfNew} from '@/shared/orders/knownOrders';
import type {OrderEvent} from './orderEvent';

/**
 * Notes that the phone itself rings for a new order's push message. If the order has to ring until staff come, the app
 * begins to ring when the phone's sound has ended. Orders that the server has accepted always ring until staff come.
 */
export function noteSystemRinging(event: OrderEvent) {
  if (event.status !== ORDER_STATUS.CREATED || !noteIfNew(event, 'arrival', 'phone')) return;
  const mustRingOn = event.acceptedBy === 'server' || ringsUntilStaffCome(event.businessId);
  if (mustRingOn) {
    note(event, {ringing: 'on', ...initialAlertState(event)});
    pauseRinging(ORDER_SOUND_MS);
  }
}

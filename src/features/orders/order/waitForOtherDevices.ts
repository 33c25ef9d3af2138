import {ORDER_STATUS} from '@/base/constants/orders';
import {execPromise} from '@/base/execPromise';
import {fireAndForget} from '@/base/fireAndForget';
import {wait} from '@/base/wait';
import {hasOtherTerminal} from '@/shared/orders/acceptedOrders';
import {findOrderInLists} from '@/shared/orders/findOrderInLists';
import {knownOrder, type OrderIds} from '@/shared/orders/knownOrders';
import type {AnyOrder} from '@/shared/orders/orderRecord';
import {hasPrinter} from '@/shared/printing/printers/PrinterFactory';
import {waitForPrinter} from '@/shared/printing/printers/waitForPrinter';
import {getStore} from '@/store/current';
import {whenState} from '@/store/whenState';
import {acceptDelayMs} from './acceptDelay';
import {loadOrder, withOrderTimeout} from './loadOrder';

/** Leaves a new order to devices that are closer to its kitchen for a while. Returns the order as it is then. */
export async function waitForOtherDevices(ids: OrderIds, order: AnyOrder): Promise<AnyOrder> {
  const {businessId, orderId} = ids;
  const isNew = order.orderStatus === ORDER_STATUS.CREATED;
  if (!isNew || knownOrder(orderId).isPressed || acceptDelayMs(businessId, false) === 0) return order;
  const startedAt = performance.now();
  // Until its printer is found, a terminal waits as long as a phone. So look for the printer now, or two terminals that
  // have just restarted wait for each other.
  if (!hasPrinter()) fireAndForget(waitForPrinter());
  const isOtherTerminalKnown = await hasOtherTerminal(businessId);
  // The delay changes if staff open or leave the shop's orders, or if a printer is found. It ends if the acceptance is
  // settled meanwhile, such as by a press on the button.
  const getDelay = () =>
    knownOrder(orderId).acceptance === 'under way' ? acceptDelayMs(businessId, isOtherTerminalKnown) : 0;
  const getTimeLeft = () => startedAt + getDelay() - performance.now();
  while (getTimeLeft() > 0) {
    const delay = getDelay();
    const mustCheckAgain = () => getDelay() !== delay || getTimeLeft() <= 0;
    await Promise.race([wait(getTimeLeft()), whenState(mustCheckAgain)]);
  }
  const [loaded] = await execPromise(withOrderTimeout(loadOrder(ids)));
  // If the order can't be loaded, an event may still have brought its list up to date.
  return loaded ?? findOrderInLists(getStore().getState().orders, orderId) ?? order;
}

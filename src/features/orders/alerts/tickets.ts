import {ORDER_STATUS} from '@/base/constants/orders';
import {getIsGovernmentCampaignEnabled, isAutoPrintReceiptClientEnabled} from '@/config/flags';
import {isShown} from '@/features/orders/order/ticketDue';
import {knownOrder, note, type OrderIds} from '@/shared/orders/knownOrders';
import {hasOtherTerminal} from '@/shared/orders/seenOrders';
import {actionsPrinterQueue} from '@/shared/printing/operations/printerQueue';
import {forgetPrintedOrder} from '@/shared/printing/printedOrders';
import {hasPrinter} from '@/shared/printing/printers/PrinterFactory';
import {printTicket} from '@/shared/printing/printTicket';
import {getStore} from '@/store/current';
import type {OrderEvent} from './orderEvent';

// Which events ask for a ticket, with a screen or without one. Whoever accepts an order prints it, too: this is about what
// others have accepted.

/** For the log: why there is no ticket of an accepted order here. */
function silenceOf(orderId: number, isOfServer: boolean) {
  if (!hasPrinter()) return 'no printer here';
  const {acceptance, isPressed} = knownOrder(orderId);
  if (!isOfServer && !acceptance) return 'accepted by others';
  return isPressed && !getStore().getState().storage.auto_print_receipt ? '"print automatically" is off' : undefined;
}

/**
 * Prints what the server has accepted, and an order of the government's campaign that the restaurant has confirmed.
 * Forgets the tickets of what is finished. Fails when the order was printed before.
 */
export async function followTicket(event: OrderEvent): Promise<void> {
  const {orderId, status, acceptedBy, isCampaignConfirmed} = event;
  const isRestaurantConfirmedGovernmentOrder = isCampaignConfirmed && getIsGovernmentCampaignEnabled();
  const isOfServer = acceptedBy === 'server' || isRestaurantConfirmedGovernmentOrder;
  const isOfDevice = acceptedBy === 'device' && isAutoPrintReceiptClientEnabled();

  const silence = status === ORDER_STATUS.IN_PROGRESS && silenceOf(orderId, isOfServer);
  if (silence) note(event, {silence});
  if (status === ORDER_STATUS.IN_PROGRESS && isOfServer) {
    await printTicket({...event, isRestaurantConfirmedGovernmentOrder});
  } else if (status === ORDER_STATUS.FINISH && (isOfServer || isOfDevice) && hasPrinter()) {
    await forgetPrintedOrder(orderId, {isRestaurantConfirmedGovernmentOrder});
  }
}

/**
 * Prints what a cloud kitchen begins with, whoever has accepted it, if the lists show that kitchen. They show nothing at all
 * until somebody has chosen a mode, as after a power cut. Gives false where a terminal of its own may print it until then.
 */
export async function printForKitchen({orderId, businessId}: OrderIds): Promise<boolean> {
  const {dispatch, getState} = getStore();
  if (!getState().businessType && (await hasOtherTerminal(businessId))) return false;
  if (isShown(businessId)) await dispatch(actionsPrinterQueue.print(orderId, businessId));
  else if (!knownOrder(orderId).acceptance) note({businessId, orderId}, {acceptance: 'unseen'});
  return true;
}

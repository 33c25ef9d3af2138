import {BUSINESS_TYPE} from '@/base/constants/businesses';
import {RECEIPT_TYPE} from '@/base/constants/orders';
import {execPromise} from '@/base/execPromise';
import {tryAgain} from '@/base/tryAgain';
import {userLog} from '@/base/userLog';
import {wait} from '@/base/wait';
import {withinTime} from '@/base/withinTime';
import {rememberUser} from '@/services/api/sessionEnd';
import {getGraphqlSdk} from '@/services/graphql/sdk';
import {findOrderInLists} from '@/shared/orders/findOrderInLists';
import {endTicket, type OrderIds, startTicket, type Ticket} from '@/shared/orders/knownOrders';
import {mapOrderDetailToBff} from '@/shared/orders/mapOrderDetailToBff';
import {hasEnded} from '@/shared/orders/orderEnd';
import {getOrderDetail, type OrderDetail} from '@/shared/orders/orderRecord';
import {getShortOrderNumber} from '@/shared/orders/shortOrderNumber';
import type {Business} from '@/store/business';
import {businessSelectors} from '@/store/businessSelectors';
import {getStore} from '@/store/current';
import {selectUserId} from '@/store/selectUserId';
import {printMutex} from './locks';
import {PrintBy} from './orderPrinter';
import {printByReceiptType, type ReceiptType} from './printByReceiptType';
import {isPrintedOrder, type RecordForm, recordForm, recordPrintedOrder} from './printedOrders';
import {checkPrinter, findPrinter} from './printers/findPrinter';
import {hasPrinter} from './printers/PrinterFactory';
import {chosenReceiptType} from './receiptType';
import {eventPrinter} from './state/printer';
import {tellNoTicket} from './tellNotPrinted';

// How an order gets onto paper: by `printTicket` what comes by itself, by `printByHand` what staff ask for.

type Wanted = OrderIds & {
  /** As the caller has it. Without it the order is loaded. */
  order?: OrderDetail;
  /** By default what the merchant has chosen. */
  receiptType?: ReceiptType;
};
type WantedTicket = Wanted &
  Ticket & {
    /** Who accepts an order prints it, whichever mode the app is in. */
    isOfAnyMode?: boolean;
  };

/**
 * Prints a ticket once, whoever tells of the order and however often. Gives whether there is paper, and fails when the
 * ticket is out or on its way already.
 */
export async function printTicket(wanted: WantedTicket, form = recordForm()): Promise<boolean> {
  if (!(await findPrinter())) return false;
  const {businessId, orderId, isRestaurantConfirmedGovernmentOrder} = wanted;
  const ticket = {businessId, orderId, isRestaurantConfirmedGovernmentOrder};
  await claim(ticket, form);
  try {
    const isPrinted = await printSurely(wanted, () => recordPrintedOrder(orderId, ticket, form));
    if (isPrinted) await execPromise(markAsPrint(orderId));
    return isPrinted;
  } finally {
    endTicket(ticket);
  }
}

async function claim(ticket: Ticket, form: RecordForm) {
  const isFirst = startTicket(ticket);
  const isOut = await isPrintedOrder(ticket.orderId, ticket);
  const isDue = isFirst && !isOut;
  const tag = form === 'key' ? 'lockedAutoPrintOrder' : 'autoPrintOrder';
  userLog.record(tag, `${isDue ? 'Order is printing' : 'Order already printed'} args=${JSON.stringify(ticket)}`);
  if (isDue) return;
  if (isFirst) endTicket(ticket);
  throw new Error('Order has been printed');
}

/** Over a minute. Others print meanwhile. */
const PAUSES = [2000, 5000, 13_000, 40_000];

/**
 * What can't be loaded, or finds no printer ready, is tried again until a command has left for a printer: then half a
 * ticket may be out, and the device remembers it as printed.
 */
async function printSurely(wanted: WantedTicket, record: () => Promise<void>): Promise<boolean> {
  const {orderId, isOfAnyMode, receiptType} = wanted;
  const findOwner = () => findBusiness(wanted, isOfAnyMode);
  let {order: atHand} = wanted;
  let isSent = false;
  const onSend = async () => {
    if (!isSent) await record();
    isSent = true;
  };

  const print = async () => {
    // Staff may have printed it meanwhile.
    if (await isPrintedOrder(orderId, wanted)) return false;
    const business = findOwner();
    if (!business) throw new Error('not enough infomation to print');
    const order = atHand ?? (await loadOrder(wanted));
    // It may be cancelled by the next attempt.
    atHand = undefined;
    // A device that was off hears of its orders hours later.
    if (hasEnded(order.orderStatus)) return false;
    await checkPrinter();
    const type = receiptType ?? (await chosenReceiptType());
    return withPause(business, () =>
      printByReceiptType(mapOrderDetailToBff(order), business, type, PrintBy.Auto, onSend),
    );
  };

  const isStillSignedIn = rememberUser();
  // Right after a sign-in the businesses may still be on their way.
  const isOwned = () => !getStore().getState().chain.value || findOwner() !== undefined;
  const isWorthIt = () => !isSent && isStillSignedIn() && isOwned();
  try {
    return await tryAgain(() => runJob(print), PAUSES, isWorthIt);
  } catch (failure) {
    if (isWorthIt()) tellNoTicket(numberOf(orderId));
    throw failure;
  }
}

/** Prints as often as staff ask for it, who stand beside the printer and are told why there is no paper. */
export async function printByHand({
  order,
  receiptType,
  printBy = PrintBy.Manual,
  ...ids
}: Wanted & {printBy?: PrintBy}): Promise<boolean> {
  if (!hasPrinter()) return false;
  // Also while another job is on the printer.
  setPrinting(true);
  const isPrinted = await runJob(async () => {
    const business = findBusiness(ids, true);
    if (!business) throw new Error('not enough infomation to print');
    const printable = mapOrderDetailToBff(order ?? (await loadOrder(ids)));
    const ticketType = await chosenReceiptType();
    const type = receiptType ?? ticketType;
    const hasPaper = await printByReceiptType(printable, business, type, printBy);
    // The order may still be waiting to be printed by itself.
    if (hasPaper && (type === RECEIPT_TYPE.ALL || type === ticketType)) await recordPrintedOrder(ids.orderId);
    return hasPaper;
  });
  if (isPrinted) void execPromise(markAsPrint(ids.orderId));
  return isPrinted;
}

/** Tells the server that the order is on paper. Gives the time that it noted. A failure shows no popup. */
export async function markAsPrint(id: number): Promise<number> {
  const {orderMarkAsPrint} = await getGraphqlSdk().orderMarkAsPrint({in: {id}}, {showDefaultAlert: false});
  if (!orderMarkAsPrint?.printTime) throw new Error(`The server did not mark order ${id} as printed`);
  return orderMarkAsPrint.printTime;
}

const setPrinting = (isPrinting: boolean) => getStore().dispatch(eventPrinter.setPrintingStatus(isPrinting));

/** One at a time. The print buttons are busy meanwhile. */
const runJob = (print: () => Promise<boolean>) =>
  printMutex.runExclusive(async () => {
    setPrinting(true);
    try {
      return await print();
    } finally {
      setPrinting(false);
    }
  });

/**
 * Of the mode that the user has chosen, or of any. Until there is a choice, as after a power cut, the tickets of both are
 * needed: nobody may be there to choose.
 */
function findBusiness({businessId}: OrderIds, isOfAnyMode = false): Business | undefined {
  const state = getStore().getState();
  const {allBusinessList, businessList} = businessSelectors;
  return (isOfAnyMode || !state.businessType ? allBusinessList : businessList)(state).find(({id}) => id === businessId);
}

/** As long as the other requests of the app may take: the printer waits meanwhile, and everybody else for it. */
const LIMIT = 25_000;

/** Nobody has asked for it: a failure shows no popup. */
async function loadOrder({businessId, orderId}: OrderIds): Promise<OrderDetail> {
  const userId = selectUserId(getStore().getState());
  if (!userId) throw new Error('not enough infomation to print');
  return withinTime(getOrderDetail({userId, businessId, orderId}, true), LIMIT, 'The order takes too long');
}

const numberOf = (orderId: number) =>
  getShortOrderNumber(findOrderInLists(getStore().getState().orders, orderId)?.orderId, orderId);

/** Between the end of a cloud kitchen's ticket and the start of the next. */
const PAUSE = 500;
let nextOfKitchens = 0;

async function withPause({businessInformation}: Business, print: () => Promise<boolean>): Promise<boolean> {
  if (businessInformation.uiMode !== BUSINESS_TYPE.CLOUD_KITCHEN) return print();
  await wait(Math.max(0, nextOfKitchens - Date.now()));
  try {
    return await print();
  } finally {
    nextOfKitchens = Date.now() + PAUSE;
  }
}

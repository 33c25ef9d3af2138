import {BUSINESS_TYPE} from '@/base/constants/businesses';
import {execPromise} from '@/base/execPromise';
import {fireAndForget} from '@/base/fireAndForget';
import {retryWithPauses} from '@/base/retryWithPauses';
import {userLog} from '@/base/userLog';
import {wait} from '@/base/wait';
import {withinTime} from '@/base/withinTime';
import {createSameUserCheck} from '@/services/api/sessionEnd';
import {isServerUnavailable, THandleErrorResponse} from '@/services/graphql/errors';
import {findOrderInLists} from '@/shared/orders/findOrderInLists';
import {
  mayBeTooNewForServer,
  type OrderIds,
  type OwedTicket,
  owedTickets,
  type Ticket,
  unreportedPrints,
} from '@/shared/orders/knownOrders';
import {mapOrderDetailToBff} from '@/shared/orders/mapOrderDetailToBff';
import {hasLeftOrEnded, isCooked} from '@/shared/orders/orderEnd';
import type {OrderDetail} from '@/shared/orders/orderRecord';
import {releaseTicket, reserveTicket} from '@/shared/orders/reservedTickets';
import {runWithSavedProgress, saveProgress} from '@/shared/orders/savedProgress';
import {getOrderName} from '@/shared/orders/shortOrderNumber';
import type {Business} from '@/store/business';
import {getStore} from '@/store/current';
import {rememberTicket} from './lastTickets';
import {
  askStaffAboutTicket,
  removeFromMissingTicketAlert,
  tellReceiptMissing,
  tellTicketDelayed,
  tellTicketMissing,
} from './missingTicketAlert';
import {PrintBy} from './orderPrinter';
import {isOnlyReceiptMissing, printDocuments} from './printByReceiptType';
import {
  forgetPrintedOrder,
  getRecordFormat,
  isPrintedOrder,
  type RecordFormat,
  recordPrintedOrder,
} from './printedOrders';
import {hasPrinter, PrinterFactory} from './printers/PrinterFactory';
import {isPrinterTimeout} from './printers/printerTimeout';
import {failIfNoPrinterReady, waitForPrinter} from './printers/waitForPrinter';
import {findBusiness, loadOrder, type PrintRequest, reportPrint, runPrintJob} from './printJob';
import {getChosenReceiptType} from './receiptType';

// Prints the automatic tickets of orders. A ticket is owed until it is in the printer: if the server or the printer
// fails before, `printOwed` tries again later. After the first command, part of the ticket may be on paper, so it is
// only repeated if the printer has refused it.

type TicketRequest = PrintRequest &
  Ticket & {
    /** The ticket waits for this promise, since staff are still editing the order. */
    edit?: Promise<unknown>;
    /** Print only on a printer that is built into the terminal. */
    isBuiltIn?: boolean;
  };

const MAX_EDIT_MS = 5 * 60_000;

/**
 * Prints a ticket, and returns true if that has worked.
 * - Fails if the ticket is printed already, or is in another print job.
 * - If the order can't be loaded or the printer refuses the ticket, the ticket stays owed.
 *
 * Not async: if there is a printer, the ticket is reserved when this function returns. See `printTicketIfDue`.
 */
export function printTicketOnce(request: TicketRequest, recordFormat = getRecordFormat()): Promise<boolean> {
  const {businessId, orderId, isRestaurantConfirmedGovernmentOrder, isBuiltIn} = request;
  const ids = {businessId, orderId, isRestaurantConfirmedGovernmentOrder};
  const print = () => printReservedTicket(request, ids, reserveTicket(ids), recordFormat);
  const isPrinterFound = isBuiltIn ? PrinterFactory.hasPrinter() : hasPrinter();
  return isPrinterFound ? print() : waitForPrinter(isBuiltIn).then(isFound => isFound && print());
}

/** Finishes a ticket of an earlier run of the app. `progress`: empty if the printer hadn't got the ticket yet. */
export async function finishTicket(ids: OrderIds, orderNumber: string, progress: string): Promise<void> {
  if (progress === 'in the printer') askStaffAboutTicket({id: ids.orderId}, orderNumber);
  else if (progress === 'on paper') await reportPrint(ids);
  else await printTicketOnce(ids);
}

/** Repeats tickets, and reports to the server, that have failed. */
export function printOwed() {
  for (const ticket of owedTickets()) fireAndForget(printTicketOnce(ticket));
  for (const ids of unreportedPrints()) fireAndForget(reportPrint(ids));
}

/** `reserved`: undefined if another print job has the ticket. */
async function printReservedTicket(
  request: TicketRequest,
  ids: Ticket,
  reserved: OwedTicket | undefined,
  recordFormat: RecordFormat,
): Promise<boolean> {
  const isDue = reserved && !(await isPrintedOrder(ids.orderId, ids));
  const logTag = recordFormat === 'key' ? 'lockedAutoPrintOrder' : 'autoPrintOrder';
  userLog.record(logTag, `${isDue ? 'Order is printing' : 'Order already printed'} args=${JSON.stringify(ids)}`);
  if (!isDue) {
    if (reserved) releaseTicket(reserved);
    throw new Error('Order has been printed');
  }
  const isPrinted = await runWithSavedProgress(ids, () => printAndRelease(request, reserved, recordFormat));
  if (isPrinted) await reportPrint(ids);
  return isPrinted;
}

/** Prints a reserved ticket, and releases it. If staff are still editing the order, waits. */
async function printAndRelease(
  request: TicketRequest,
  ticket: OwedTicket,
  recordFormat: RecordFormat,
): Promise<boolean> {
  if (request.edit) await execPromise(withinTime(request.edit, MAX_EDIT_MS, 'The edit takes too long'));
  const [outcome, failure] = await execPromise(printWithRetries(request, ticket, recordFormat));
  releaseTicket(ticket, outcome === 'owed');
  if (failure) throw failure;
  return outcome === 'printed';
}

/** The pauses before further attempts, a minute in all. Other jobs use the printer meanwhile. */
const RETRY_PAUSES_MS = [2000, 5000, 13_000, 40_000];

type Job = {
  request: TicketRequest;
  ticket: OwedTicket;
  recordFormat: RecordFormat;
  isFirstAttempt: boolean;
  /** The order as it was last loaded. */
  latestOrder?: OrderDetail;
  /** The printer has got the first command. If it fails now, part of the ticket may be on paper. */
  isInPrinter: boolean;
};

/** "needless": nobody needs the ticket any more. "owed": it has to be printed later. */
type Outcome = 'printed' | 'needless' | 'owed';

/**
 * Tries to print until the ticket is in the printer, for a minute. If the printer stops responding, this fails, and
 * staff decide: part of the ticket may be on paper.
 */
async function printWithRetries(
  request: TicketRequest,
  ticket: OwedTicket,
  recordFormat: RecordFormat,
): Promise<Outcome> {
  const job: Job = {
    request,
    ticket,
    recordFormat,
    isFirstAttempt: true,
    latestOrder: request.order,
    isInPrinter: false,
  };
  const isStillSignedIn = createSameUserCheck();
  // Right after a sign-in the shops may not be loaded yet.
  const mayBeShopOfUser = () => !getStore().getState().chain.value || findBusiness(request) !== undefined;
  const mayTryAgain = () => !job.isInPrinter && isStillSignedIn() && mayBeShopOfUser();
  const [outcome, failure] = await execPromise(
    retryWithPauses(() => runPrintJob(() => tryToPrint(job)), RETRY_PAUSES_MS, mayTryAgain),
  );
  if (outcome) return outcome;
  // Staff were asked about the ticket, the user has signed out, or the shop isn't theirs any more.
  const isGivenUp = !mayTryAgain();
  if (isGivenUp) throw failure;
  const isRefusedByServer = failure instanceof THandleErrorResponse && !isServerUnavailable(failure);
  tellMissing(job, !isRefusedByServer);
  if (isRefusedByServer) throw failure;
  return 'owed';
}

async function tryToPrint(job: Job): Promise<Outcome> {
  const {request, ticket} = job;
  // Later attempts load the order again: it may be cancelled by then.
  const givenOrder = job.isFirstAttempt ? request.order : undefined;
  job.isFirstAttempt = false;
  // Staff may have printed the order by hand meanwhile.
  if (await isPrintedOrder(ticket.orderId, ticket)) return 'needless';
  const business = findBusiness(request);
  if (!business) throw new Error('not enough infomation to print');
  await failIfNoPrinterReady();
  const order = await findOrderToPrint(job, givenOrder);
  if (!order) {
    removeFromMissingTicketAlert(ticket.orderId);
    return 'needless';
  }
  const type = request.receiptType ?? (await getChosenReceiptType());
  const print = () =>
    printDocuments(mapOrderDetailToBff(order), business, type, PrintBy.Auto, () => noteInPrinter(job));
  const [results = [], failure] = await execPromise(withKitchenPause(business, print));
  const isAnyPrinted = results.includes(true);
  const isAnyMissing = results.includes(false);
  if (isAnyPrinted) {
    if (!isAnyMissing) removeFromMissingTicketAlert(ticket.orderId);
    else if (isOnlyReceiptMissing(results)) tellReceiptMissing(getNameForStaff(ticket.orderId, order), ticket.orderId);
    else tellMissing(job, false);
    return 'printed';
  }
  // Nothing is on paper yet, so `printWithRetries` tries again.
  if (failure && !job.isInPrinter) throw failure;
  if (isPrinterTimeout(failure)) {
    // The ticket may still come out. If staff read that it is missing, the kitchen would cook the order twice.
    askStaffAboutTicket(order);
    throw failure;
  }
  tellMissing(job, true);
  if (job.isInPrinter) await noteNotInPrinter(ticket);
  return 'owed';
}

/**
 * Returns the order, or undefined if nobody needs its ticket any more. If the order can't be loaded, returns it as it
 * was last known.
 */
async function findOrderToPrint(job: Job, givenOrder?: OrderDetail): Promise<OrderDetail | undefined> {
  const {request, ticket} = job;
  const [loaded, failure] = givenOrder ? [givenOrder] : await execPromise(loadOrder(request));
  const order = loaded ?? job.latestOrder;
  if (!order) {
    if (failure) throw failure;
    if (mayBeTooNewForServer(request.orderId)) throw new Error('The server does not know the order yet');
    return undefined;
  }
  job.latestOrder = order;
  // Staff were told that the ticket is missing, and have cooked the order without it.
  const isCookedWithoutTicket = Boolean(ticket.missingAs) && isCooked(order.orderStatus);
  const isNeedless = ticket.isCancelled || hasLeftOrEnded(order.orderStatus) || isCookedWithoutTicket;
  return isNeedless ? undefined : order;
}

/** Runs before the first command goes to the printer. From now on, no restart and no event prints this ticket again. */
async function noteInPrinter(job: Job) {
  if (job.isInPrinter) return;
  job.isInPrinter = true;
  if (job.latestOrder) rememberTicket(job.latestOrder);
  await saveProgress(job.ticket, 'in the printer');
  await recordPrintedOrder(job.ticket.orderId, job.ticket, job.recordFormat);
}

/** Undoes `noteInPrinter`, since the printer has refused the ticket. */
async function noteNotInPrinter(ticket: OwedTicket) {
  await execPromise(forgetPrintedOrder(ticket.orderId, ticket));
  await saveProgress(ticket, '');
}

/**
 * Tells staff that the ticket is missing. `missingAs`: the order's name in the alert.
 * `isOwed`: this device prints the ticket later, and tells staff so only once.
 */
function tellMissing({ticket, latestOrder}: Job, isOwed: boolean) {
  if (isOwed && ticket.missingAs) return;
  ticket.missingAs ??= getNameForStaff(ticket.orderId, latestOrder);
  if (isOwed) tellTicketDelayed(ticket.missingAs, ticket.orderId);
  else tellTicketMissing(ticket.missingAs, ticket.orderId);
}

/** Returns the short number that staff use, or the end of the id if the order isn't loaded and in no list. */
const getNameForStaff = (orderId: number, order?: OrderDetail) =>
  getOrderName(order ?? findOrderInLists(getStore().getState().orders, orderId) ?? {id: orderId});

/** The pause between two tickets of cloud kitchens. */
const KITCHEN_PAUSE_MS = 500;
let nextKitchenTicketAt = 0;

async function withKitchenPause<Result>(
  {businessInformation}: Business,
  print: () => Promise<Result>,
): Promise<Result> {
  if (businessInformation.uiMode !== BUSINESS_TYPE.CLOUD_KITCHEN) return print();
  await wait(Math.max(0, nextKitchenTicketAt - performance.now()));
  try {
    return await print();
  } finally {
    nextKitchenTicketAt = performance.now() + KITCHEN_PAUSE_MS;
  }
}

import {BUSINESS_TYPE} from '@/base/constants/businesses';
import {ORDER_STATUS, RECEIPT_TYPE} from '@/base/constants/orders';
import {execPromise} from '@/base/execPromise';
import {fireAndForget} from '@/base/fireAndForget';
import {tryAgain} from '@/base/tryAgain';
import {userLog} from '@/base/userLog';
import {wait} from '@/base/wait';
import {withinTime} from '@/base/withinTime';
import {t} from '@/i18n/i18n';
import {createSameUserCheck} from '@/services/api/sessionEnd';
import {isServerUnavailable, THandleErrorResponse} from '@/services/graphql/errors';
import {getGraphqlSdk} from '@/services/graphql/sdk';
import {isCutleryRefusal} from '@/shared/orders/customerWishes';
import {findOrderInLists} from '@/shared/orders/findOrderInLists';
import {
  endTicket,
  knownOrder,
  mayBeTooNewForServer,
  note,
  type OrderIds,
  type OwedTicket,
  owedTickets,
  startTicket,
  type Ticket,
  unreportedPrints,
} from '@/shared/orders/knownOrders';
import {mapOrderDetailToBff} from '@/shared/orders/mapOrderDetailToBff';
import {noteProgress, runWithSavedProgress} from '@/shared/orders/notedOrders';
import {hasLeftOrEnded, isCooked} from '@/shared/orders/orderEnd';
import {findOrderDetail, idsOf, type OrderDetail} from '@/shared/orders/orderRecord';
import {getOrderName} from '@/shared/orders/shortOrderNumber';
import type {Business} from '@/store/business';
import {businessSelectors} from '@/store/businessSelectors';
import {getStore} from '@/store/current';
import {selectUserId} from '@/store/selectUserId';
import {hasKitchenTicket, isPrintedTicketCurrent, noteUnprintedChanges, rememberPaper} from './lastPapers';
import {printMutex} from './locks';
import {PrintBy} from './orderPrinter';
import {printByReceiptType, printDocuments, type ReceiptType} from './printByReceiptType';
import {forgetPrintedOrder, isPrintedOrder, type RecordForm, recordForm, recordPrintedOrder} from './printedOrders';
import {isPrinterTimeout} from './printers/completed';
import {hasPrinter, PrinterFactory} from './printers/PrinterFactory';
import {checkPrinter, waitForPrinter} from './printers/waitForPrinter';
import {chosenReceiptType} from './receiptType';
import {eventPrinter} from './state/printer';
import {askStaffAboutTicket, dismissNoTicketAlert, getAddedItemsLabel, tellNoTicket} from './tellNotPrinted';

// How an order gets onto paper: by `printTicketOnce` what comes by itself, by `printByHand` what staff ask for.

type Wanted = OrderIds & {
  /** As the caller has it. Without it the order is loaded. */
  order?: OrderDetail;
  /** By default what the merchant has chosen. */
  receiptType?: ReceiptType;
};
type WantedTicket = Wanted &
  Ticket & {
    /** The ticket waits for it: staff still change the order. */
    edit?: Promise<unknown>;
    /** Only on a printer of the terminal's own. */
    isBuiltIn?: boolean;
  };

const LONGEST_EDIT = 5 * 60_000;

/**
 * Prints a ticket once, whoever tells of the order and however often. Gives whether there is paper, and fails when the
 * ticket is out or on its way already. A ticket that the server or the printer keeps back stays owed.
 */
export async function printTicketOnce(wanted: WantedTicket, form = recordForm()): Promise<boolean> {
  // At once, where it can: whoever has accepted the order is about to drop its note.
  const isReady = wanted.isBuiltIn ? PrinterFactory.hasPrinter() : hasPrinter();
  if (!isReady && !(await waitForPrinter(wanted.isBuiltIn))) return false;
  const ticket = await claim(wanted, form);
  const work = async () => {
    if (wanted.edit) await execPromise(withinTime(wanted.edit, LONGEST_EDIT, 'The edit takes too long'));
    const [result, failure] = await execPromise(printSurely(wanted, ticket, form));
    endTicket(ticket, result === 'owed');
    if (failure) throw failure;
    return result === 'printed';
  };
  const isPrinted = await runWithSavedProgress(ticket, work);
  if (isPrinted) await reportPrint(ticket);
  return isPrinted;
}

/** Goes on where an earlier run of the app has ended. `orderNumber`: for staff. */
export async function finishTicket(ids: OrderIds, orderNumber: string, progress: string): Promise<void> {
  if (progress === 'in the printer') askStaffAboutTicket({id: ids.orderId}, orderNumber);
  else if (progress === 'on paper') await reportPrint(ids);
  else await printTicketOnce(ids);
}

/** Does what the device has owed since the server or a printer was away. */
export function printOwed() {
  for (const ticket of owedTickets()) fireAndForget(printTicketOnce(ticket));
  for (const ids of unreportedPrints()) fireAndForget(reportPrint(ids));
}

async function claim(wanted: WantedTicket, form: RecordForm): Promise<OwedTicket> {
  const {businessId, orderId, isRestaurantConfirmedGovernmentOrder} = wanted;
  const ids = {businessId, orderId, isRestaurantConfirmedGovernmentOrder};
  const ticket = startTicket(ids);
  const isOut = await isPrintedOrder(orderId, ids);
  const isDue = ticket && !isOut;
  const tag = form === 'key' ? 'lockedAutoPrintOrder' : 'autoPrintOrder';
  userLog.record(tag, `${isDue ? 'Order is printing' : 'Order already printed'} args=${JSON.stringify(ids)}`);
  if (isDue) return ticket;
  if (ticket) endTicket(ticket);
  throw new Error('Order has been printed');
}

/** Over a minute. Others print meanwhile. */
const PAUSES = [2000, 5000, 13_000, 40_000];

/** A ticket on its way to the paper. */
type Job = {
  wanted: WantedTicket;
  ticket: OwedTicket;
  form: RecordForm;
  /** For the first attempt. The order may be cancelled by the next one. */
  atHand?: OrderDetail;
  latest?: OrderDetail;
  /** From then on nobody can tell whether there is paper. */
  isInPrinter: boolean;
};

/**
 * What can't be loaded, or finds no printer ready, is tried again a few times, and is owed after that. So is what the
 * printer refuses. When it falls silent over a ticket, half of it may be out: that one is left to staff.
 */
async function printSurely(wanted: WantedTicket, ticket: OwedTicket, form: RecordForm): Promise<Outcome> {
  const job: Job = {wanted, ticket, form, atHand: wanted.order, latest: wanted.order, isInPrinter: false};
  const isStillSignedIn = createSameUserCheck();
  // Right after a sign-in the businesses may still be on their way.
  const isOwned = () => !getStore().getState().chain.value || findBusiness(wanted) !== undefined;
  const isWorthIt = () => !job.isInPrinter && isStillSignedIn() && isOwned();
  const [outcome, failure] = await execPromise(tryAgain(() => runJob(() => attempt(job)), PAUSES, isWorthIt));
  if (outcome) return outcome;
  if (!isWorthIt()) throw failure;
  tellMissing(job);
  // The server has refused to give the order.
  if (failure instanceof THandleErrorResponse && !isServerUnavailable(failure)) throw failure;
  return 'owed';
}

type Outcome = 'printed' | 'needless' | 'owed';

async function attempt(job: Job): Promise<Outcome> {
  const {wanted, ticket, atHand} = job;
  job.atHand = undefined;
  // Staff may have printed it meanwhile.
  if (await isPrintedOrder(ticket.orderId, ticket)) return 'needless';
  const business = findBusiness(wanted);
  if (!business) throw new Error('not enough infomation to print');
  await checkPrinter();
  const order = await findNeeded(job, atHand);
  if (!order) {
    dismissNoTicketAlert(ticket.orderId);
    return 'needless';
  }
  const type = wanted.receiptType ?? (await chosenReceiptType());
  const send = () => printDocuments(mapOrderDetailToBff(order), business, type, PrintBy.Auto, () => noteInPrinter(job));
  const [results = [], failure] = await execPromise(withPause(business, send));
  if (results.includes(true)) {
    if (results.includes(false)) tellMissing(job);
    else dismissNoTicketAlert(ticket.orderId);
    return 'printed';
  }
  if (failure && !job.isInPrinter) throw failure;
  if (isPrinterTimeout(failure)) {
    // It may still come out: whoever reads that nothing was printed would have it cooked twice.
    askStaffAboutTicket(order);
    throw failure;
  }
  tellMissing(job);
  if (job.isInPrinter) await noteNoPaper(ticket);
  return 'owed';
}

/** The order, if somebody still needs its ticket. Where it can't be loaded, the kitchen gets it as it was last known. */
async function findNeeded(job: Job, atHand?: OrderDetail): Promise<OrderDetail | undefined> {
  const {wanted, ticket} = job;
  const [loaded, failure] = atHand ? [atHand] : await execPromise(loadOrder(wanted));
  const order = loaded ?? job.latest;
  if (!order) {
    if (failure) throw failure;
    if (mayBeTooNewForServer(wanted.orderId)) throw new Error('The server does not know the order yet');
    return undefined;
  }
  job.latest = order;
  // A device that was off hears of its orders hours later, and nobody cooks anew what is ready.
  const isNeedless =
    ticket.isCancelled || hasLeftOrEnded(order.orderStatus) || (ticket.missingAs && isCooked(order.orderStatus));
  return isNeedless ? undefined : order;
}

async function noteInPrinter(job: Job) {
  if (job.isInPrinter) return;
  job.isInPrinter = true;
  if (job.latest) rememberPaper(job.latest);
  await noteProgress(job.ticket, 'in the printer');
  await recordPrintedOrder(job.ticket.orderId, job.ticket, job.form);
}

async function noteNoPaper(ticket: OwedTicket) {
  await execPromise(forgetPrintedOrder(ticket.orderId, ticket));
  await noteProgress(ticket, '');
}

/** Tells staff that the ticket is missing: once, however often it is tried after that. */
function tellMissing({ticket, latest}: Job) {
  if (ticket.missingAs) return;
  ticket.missingAs = numberOf(ticket.orderId, latest);
  tellNoTicket(ticket.missingAs, ticket.orderId);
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
    const business = findBusiness(ids);
    if (!business) throw new Error('not enough infomation to print');
    const found = order ?? (await loadOrder(ids));
    if (!found) throw new Error(`There is no order ${ids.orderId}`);
    const type = receiptType ?? (await chosenReceiptType());
    if (!(await printByReceiptType(mapOrderDetailToBff(found), business, type, printBy))) return false;
    await recordByHand(found, type);
    return true;
  });
  if (isPrinted) fireAndForget(reportPrint(ids));
  return isPrinted;
}

/** A further ticket, where the last one shows something else. One that is still to come will show it anyway. */
async function printNews(
  order: OrderDetail,
  shows: 'all' | 'added',
  isFirstOut: () => Promise<boolean>,
  print: (business: Business) => Promise<boolean>,
): Promise<void> {
  if (!hasPrinter()) return;
  const ids = idsOf(order);
  const isPrinted = await runJob(async () => {
    const business = findBusiness(ids);
    // One that staff have just printed by hand shows the order as it was when they pressed.
    noteUnprintedChanges(order);
    if (!business || isPrintedTicketCurrent(order) || !(await isFirstOut())) return false;
    try {
      return await print(business);
    } finally {
      // An app that ends before that finds at its next start what the kitchen hasn't read.
      rememberPaper(order, shows);
    }
  });
  if (isPrinted) fireAndForget(reportPrint(ids));
}

/** Tells the kitchen that its order has changed. */
export const printChange = (order: OrderDetail): Promise<void> =>
  printNews(
    order,
    'all',
    () => isPrintedOrder(order.id, {}),
    async business => {
      // Whoever reads that it is missing finds the ticket from before, and may know nothing of the change.
      const name = `${getOrderName(order)} (${t('order.editOrder.changed.title')})`;
      return printByReceiptType(mapOrderDetailToBff(order), business, await chosenReceiptType(), PrintBy.Edit, name);
    },
  );

/**
 * Tells the kitchen what a table has added, and only that. The first ticket may have come out elsewhere, or a moment ago: its
 * job isn't over yet then.
 */
export const printAdded = (order: OrderDetail): Promise<void> =>
  printNews(
    order,
    'added',
    async () => !knownOrder(order.id).tickets?.length || isPrintedOrder(order.id, {}),
    business => {
      const {latestAddedItems: items, latestStructuredOrderItems: structuredOrderItems} = order;
      const additionalItems = order.additionalItems.filter(({name}) => isCutleryRefusal(name));
      const others = {oldestItems: [], oldestStructuredOrderItems: [], promotionItems: [], additionalItems};
      const added = mapOrderDetailToBff({...order, ...others, items, structuredOrderItems});
      return printByReceiptType(added, business, RECEIPT_TYPE.ORDER, PrintBy.Auto, getAddedItemsLabel(order));
    },
  );

/**
 * The order may still be waiting to be printed by itself, or be news after a restart. Staff who look for its ticket may find
 * either button: the kitchen's part is what counts then, whatever the merchant has chosen. A receipt alone doesn't, and never
 * for what a table has added: that one may be the bill of another guest.
 */
async function recordByHand(order: OrderDetail, type: ReceiptType) {
  const {tickets = []} = knownOrder(order.id);
  const isForKitchen = type === RECEIPT_TYPE.ALL || type === RECEIPT_TYPE.ORDER;
  if (!isForKitchen && type !== (await chosenReceiptType())) return;
  // Where none came by itself, the first one by hand is what the kitchen has.
  const isFirst = isForKitchen && !hasKitchenTicket(order.id) && !order.updatePending;
  const isPending = order.orderStatus === ORDER_STATUS.PENDING_ADD;
  if (isPending ? isForKitchen : isFirst || tickets.length > 0) rememberPaper(order);
  for (const ticket of tickets.length > 0 ? tickets : [{}]) await recordPrintedOrder(order.id, ticket);
}

/** Tells the server that the order is on paper. Gives the time that it noted. A failure shows no popup. */
export async function markAsPrint(id: number): Promise<number> {
  const {orderMarkAsPrint} = await getGraphqlSdk().orderMarkAsPrint({in: {id}}, {showDefaultAlert: false});
  if (!orderMarkAsPrint?.printTime) throw new Error(`The server did not mark order ${id} as printed`);
  return orderMarkAsPrint.printTime;
}

/** Owed until the server has answered. Never fails. */
function reportPrint(ids: OrderIds) {
  note(ids, {paper: 'unreported'});
  const report = async () => {
    const [, failure] = await execPromise(markAsPrint(ids.orderId));
    if (!isServerUnavailable(failure)) note(ids, {paper: 'reported'});
  };
  return runWithSavedProgress(ids, report, 'on paper');
}

const setPrinting = (isPrinting: boolean) => getStore().dispatch(eventPrinter.setPrintingStatus(isPrinting));

/** One at a time. The print buttons are busy meanwhile. */
const runJob = <Result>(print: () => Promise<Result>) =>
  printMutex.runExclusive(async () => {
    setPrinting(true);
    try {
      return await print();
    } finally {
      setPrinting(false);
    }
  });

/** Whichever mode the app is in: whoever wants the ticket has looked at that. */
const findBusiness = ({businessId}: OrderIds): Business | undefined =>
  businessSelectors.allBusinessList(getStore().getState()).find(({id}) => id === businessId);

/** As long as the other requests of the app may take: the printer waits meanwhile, and everybody else for it. */
const LIMIT = 25_000;

async function loadOrder({businessId, orderId}: OrderIds): Promise<OrderDetail | undefined> {
  const userId = selectUserId(getStore().getState());
  if (!userId) throw new Error('not enough infomation to print');
  return withinTime(findOrderDetail({userId, businessId, orderId}), LIMIT, 'The order takes too long');
}

/** As staff know it. Without a screen no list holds the order. */
const numberOf = (orderId: number, order?: OrderDetail) =>
  getOrderName(order ?? findOrderInLists(getStore().getState().orders, orderId) ?? {id: orderId});

/** Milliseconds from the end of a cloud kitchen's ticket to the start of the next. */
const BETWEEN_TICKETS = 500;
let nextOfKitchens = 0;

async function withPause<Result>({businessInformation}: Business, print: () => Promise<Result>): Promise<Result> {
  if (businessInformation.uiMode !== BUSINESS_TYPE.CLOUD_KITCHEN) return print();
  await wait(Math.max(0, nextOfKitchens - performance.now()));
  try {
    return await print();
  } finally {
    nextOfKitchens = performance.now() + BETWEEN_TICKETS;
  }
}

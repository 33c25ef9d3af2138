import {execPromise} from '@/base/execPromise';
import {tryAgain} from '@/base/tryAgain';
import {userLog} from '@/base/userLog';
import {facts} from '@/device/facts';
import {printers} from '@/device/printers';
import {rememberUser} from '@/services/api/sessionEnd';
import {getGraphqlSdk} from '@/services/graphql/sdk';
import {findOrderInLists} from '@/shared/orders/findOrderInLists';
import {hasEnded} from '@/shared/orders/orderEnd';
import {getShortOrderNumber} from '@/shared/orders/shortOrderNumber';
import {businessSelectors} from '@/store/businessSelectors';
import {getStore} from '@/store/current';
import {selectUserId} from '@/store/selectUserId';
import type {AppThunk, RootState} from '@/store/types';
import {fetchPrintOrder} from '../fetchPrintOrder';
import {autoPrintServerAutoAcceptOrderMutex, deletePrintedOrderMutex, printMutex} from '../locks';
import type {PrintBy} from '../orderPrinter';
import {type OnSend, printByReceiptType, type ReceiptType} from '../printByReceiptType';
import {forgetPrintedOrder, isPrintedOrder, type RecordSet, recordPrintedOrder} from '../printedOrders';
import {hasPrinter, PrinterFactory} from '../printers/PrinterFactory';
import {checkPort, connectPort} from '../printers/starPrinter';
import {chosenReceiptType} from '../receiptType';
import {eventPrinter} from '../state/printer';
import {tellNoTicket} from '../tellNotPrinted';

type Target = {
  businessId: number;
  orderId: number;
  /** Who accepts an order prints it, whichever mode the app is in. */
  isAcceptedHere?: boolean;
};
type Options = {receiptType?: ReceiptType; printBy?: PrintBy; onSend?: OnSend};
type AutoPrint = Target & RecordSet;

/**
 * Of the mode that the user has chosen. Until then, as after a power cut, the tickets of both are needed: nobody may be
 * there to choose.
 */
export const selectBusinesses = (state: RootState) =>
  state.businessType ? businessSelectors.businessList(state) : businessSelectors.allBusinessList(state);

/** Fails while no printer is ready. */
export async function checkPrinter(): Promise<void> {
  const isReady = (await PrinterFactory.getPrinter()) || (await checkPort());
  if (!isReady) throw new Error('The printer on USB is away');
}

/** Together as long as a printer may start later than the app. */
const LATE = [1000, 2000, 4000, 8000];

/**
 * Whether there is a printer, for tickets that must not get lost. After a power cut a Sunmi terminal may only tell of its
 * printer after the first orders, and one on USB may start later than the app.
 */
export async function findPrinter(): Promise<boolean> {
  const look = async () => {
    if (hasPrinter() || (await getStore().dispatch(actionsPrinter.connectStarPrinter()))) return;
    throw new Error('There is no printer');
  };
  const [, failure] = await execPromise(tryAgain(look, printers.sunmi || printers.star ? LATE : []));
  return !failure;
}

/** Over a minute. Others print meanwhile. */
const PAUSES = [2000, 5000, 13_000, 40_000];

/** Where no command has left for a printer, nothing is on paper, and another attempt can only help. */
const fetchAndPrint =
  (target: Target & RecordSet, {receiptType, printBy, onSend: record}: Options = {}): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    if (!(await findPrinter())) return;
    const {businessId, orderId, isAcceptedHere} = target;
    const selectShown = isAcceptedHere ? businessSelectors.allBusinessList : selectBusinesses;
    const findBusiness = () => selectShown(getState()).find(({id}) => id === businessId);
    // Right after a sign-in the businesses may still be on their way.
    const isShown = () => !getState().chain.value || findBusiness() !== undefined;
    const isStillSignedIn = rememberUser();
    let attempts = 0;
    let isSent = false;
    const onSend = async () => {
      isSent = true;
      await record?.();
    };
    const print = async () => {
      attempts++;
      const isUnattended = record !== undefined || attempts > 1;
      // Staff may have printed it meanwhile.
      if (isUnattended && (await isPrintedOrder(orderId, target))) return false;
      const userId = selectUserId(getState());
      const business = findBusiness();
      if (!userId || !business) throw new Error('not enough infomation to print');
      dispatch(actionsPrinter.setPrintingStatus(true));
      try {
        const order = await fetchPrintOrder({userId, businessId, orderId});
        // A device that was off hears of its orders hours later.
        if (isUnattended && hasEnded(order.orderStatus)) return false;
        // One that isn't ready yet needs another attempt, and nobody to print by hand.
        await checkPrinter();
        return await printByReceiptType(order, business, receiptType ?? (await chosenReceiptType()), printBy, onSend);
      } finally {
        dispatch(actionsPrinter.setPrintingStatus(false));
      }
    };
    const isWorthIt = () => !isSent && isStillSignedIn() && isShown();
    const job = tryAgain(() => printMutex.runExclusive(print), PAUSES, isWorthIt);
    const [isPrinted, failure] = await execPromise(job);
    if (failure) {
      if (isWorthIt())
        tellNoTicket(getShortOrderNumber(findOrderInLists(getState().orders, orderId)?.orderId, orderId));
      throw failure;
    }
    if (isPrinted) await dispatch(actionsPrinter.markAsPrint(orderId));
  };

/** Automatic prints on their way to a printer. They have no record yet. */
const underWay = new Set<string>();

const nameOf = ({orderId, isRestaurantConfirmedGovernmentOrder = false}: AutoPrint) =>
  `${orderId} ${isRestaurantConfirmedGovernmentOrder}`;

async function claim(tag: string, args: AutoPrint) {
  const details = `args=${JSON.stringify(args)}`;
  if (underWay.has(nameOf(args)) || (await isPrintedOrder(args.orderId, args))) {
    userLog.record(tag, `Order already printed ${details}`);
    throw new Error('Order has been printed');
  }
  underWay.add(nameOf(args));
  userLog.record(tag, `Order is printing ${details}`);
}

/**
 * Prints a claimed order. Its record is written with the first command to a printer: until then there is no paper,
 * whether the print fails or the app is killed, and the next event of the order prints it. After a broken-off print the
 * record stays: half a ticket may be out.
 */
const printClaimed =
  (args: AutoPrint, form: 'list' | 'key'): AppThunk<Promise<void>> =>
  async dispatch => {
    let recorded: Promise<void> | undefined;
    const record = () => (recorded ??= recordPrintedOrder(args.orderId, args, form));
    try {
      await dispatch(fetchAndPrint(args, {onSend: record}));
    } finally {
      underWay.delete(nameOf(args));
    }
  };

async function forgetOnce(orderId: number, set: RecordSet) {
  if (!(await isPrintedOrder(orderId, set))) throw new Error('Order has not been printed');
  await forgetPrintedOrder(orderId, set);
}

let connecting: Promise<boolean> | undefined;
let isConnectedBefore = false;

/** Connects once in the life of the process: a printer may refuse the second time, or break off what it prints. */
async function connectFirstPort(): Promise<boolean> {
  const port = await checkPort();
  if (!port) return false;
  isConnectedBefore ||= await connectPort(port);
  return isConnectedBefore;
}

/** Printers, printing, and the records of what was printed without being asked. */
export const actionsPrinter = {
  setPrintingStatus: (isPrinting: boolean) => eventPrinter.setPrintingStatus(isPrinting),

  /** Connects the first Star printer on USB. Gives whether there is one. */
  connectStarPrinter: (): AppThunk<Promise<boolean>> => async dispatch => {
    if (facts.os === 'ios') return false;
    connecting ??= connectFirstPort()
      .catch(() => false)
      .finally(() => (connecting = undefined));
    const isConnected = await connecting;
    dispatch(eventPrinter.setPortStarPrinter(isConnected));
    return isConnected;
  },

  setSunmiHasPrinter:
    (isPresent: boolean): AppThunk<Promise<boolean>> =>
    async dispatch => {
      if (facts.os === 'ios') return false;
      dispatch(eventPrinter.setSunmiPrinterState(isPresent));
      return isPresent;
    },

  /** Tells the server that the order is on paper. Gives the time that it noted. A failure shows no popup. */
  markAsPrint:
    (id: number): AppThunk<Promise<number>> =>
    async () => {
      const {orderMarkAsPrint} = await getGraphqlSdk().orderMarkAsPrint({in: {id}}, {showDefaultAlert: false});
      if (!orderMarkAsPrint?.printTime) throw new Error(`The server did not mark order ${id} as printed`);
      return orderMarkAsPrint.printTime;
    },

  /** Fetches an order, prints it and tells the server. */
  printReceipt: fetchAndPrint,

  /** Prints an order unless this device printed it by itself before. */
  autoPrintOrder:
    (args: AutoPrint): AppThunk<Promise<void>> =>
    async dispatch => {
      if (!(await findPrinter())) return;
      await autoPrintServerAutoAcceptOrderMutex.runExclusive(() => claim('autoPrintOrder', args));
      await dispatch(printClaimed(args, 'list'));
    },

  /** The same with a record of its own for each order. */
  lockedAutoPrintOrder:
    (args: AutoPrint): AppThunk<Promise<void>> =>
    async dispatch => {
      if (!(await findPrinter())) return;
      await autoPrintServerAutoAcceptOrderMutex.runExclusive(async () => {
        userLog.record('lockedAutoPrintOrder', `Order print is checking args=${JSON.stringify(args)}`);
        await claim('lockedAutoPrintOrder', args);
      });
      await execPromise(dispatch(printClaimed(args, 'key')));
    },

  /** For an order that is over: it will not be announced again. */
  deletePrintedOrder:
    (orderId: number, set: RecordSet = {}): AppThunk<Promise<void>> =>
    async () => {
      if (hasPrinter()) await deletePrintedOrderMutex.runExclusive(() => forgetOnce(orderId, set));
    },

  lockedDeletePrintedOrder:
    (orderId: number, set: RecordSet = {}): AppThunk<Promise<void>> =>
    async () => {
      if (hasPrinter()) await autoPrintServerAutoAcceptOrderMutex.runExclusive(() => forgetOnce(orderId, set));
    },
};

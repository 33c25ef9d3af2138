import {execPromise} from '@/base/execPromise';
import {withinTime} from '@/base/withinTime';
import {isServerUnavailable} from '@/services/graphql/errors';
import {getGraphqlSdk} from '@/services/graphql/sdk';
import {note, type OrderIds} from '@/shared/orders/knownOrders';
import {findOrderDetail, type OrderDetail} from '@/shared/orders/orderRecord';
import {runWithSavedProgress} from '@/shared/orders/savedProgress';
import type {Business} from '@/store/business';
import {businessSelectors} from '@/store/businessSelectors';
import {getStore} from '@/store/current';
import {selectUserId} from '@/store/selectUserId';
import {printMutex} from './locks';
import type {ReceiptType} from './printByReceiptType';
import {eventPrinter} from './state/printer';

// The steps that all prints of orders share. A print can be noted in three places:
// - `printedOrders.ts`: no further event of the order prints its automatic ticket.
// - `lastTickets.ts`: the dishes that the kitchen knows. If they change, a further ticket follows.
// - `paper` in `knownOrders.ts`: whether the server knows that the order is printed.

export type PrintRequest = OrderIds & {
  /** The order, if the caller has loaded it. Otherwise the print job loads it. */
  order?: OrderDetail;
  /** By default the type that the merchant has chosen. */
  receiptType?: ReceiptType;
};

export const setPrinting = (isPrinting: boolean) => getStore().dispatch(eventPrinter.setPrintingStatus(isPrinting));

/** Runs one print job at a time. Meanwhile the print buttons are busy. */
export const runPrintJob = <Result>(print: () => Promise<Result>) =>
  printMutex.runExclusive(async () => {
    setPrinting(true);
    try {
      return await print();
    } finally {
      setPrinting(false);
    }
  });

/** Finds the business among all of the user's, also if the app shows only restaurants or only cloud kitchens. */
export const findBusiness = ({businessId}: OrderIds): Business | undefined =>
  businessSelectors.allBusinessList(getStore().getState()).find(({id}) => id === businessId);

/** Timeout for loading an order. All other print jobs wait meanwhile. */
const LOAD_TIMEOUT_MS = 25_000;

export async function loadOrder({businessId, orderId}: OrderIds): Promise<OrderDetail | undefined> {
  const userId = selectUserId(getStore().getState());
  if (!userId) throw new Error('not enough infomation to print');
  return withinTime(findOrderDetail({userId, businessId, orderId}), LOAD_TIMEOUT_MS, 'The order takes too long');
}

/** Tells the server that the order is printed, and returns the time that the server has noted. Shows no error popup. */
export async function markAsPrint(id: number): Promise<number> {
  const {orderMarkAsPrint} = await getGraphqlSdk().orderMarkAsPrint({in: {id}}, {showDefaultAlert: false});
  if (!orderMarkAsPrint?.printTime) throw new Error(`The server did not mark order ${id} as printed`);
  return orderMarkAsPrint.printTime;
}

/** Tells the server that the order is printed. Without a response, `printOwed` tries again later. Never fails. */
export function reportPrint(ids: OrderIds) {
  note(ids, {paper: 'unreported'});
  const report = async () => {
    const [, failure] = await execPromise(markAsPrint(ids.orderId));
    if (!isServerUnavailable(failure)) note(ids, {paper: 'reported'});
  };
  return runWithSavedProgress(ids, report, 'on paper');
}

import {AUTO_ACCEPT_TYPE, ORDER_STATUS} from '@/base/constants/orders';
import {
  getIsGovernmentCampaignEnabled,
  getIsLockPrintQueueStorageEnabled,
  isAutoPrintReceiptClientEnabled,
} from '@/config/flags';
import {isListed} from '@/features/orders/order/operations/orderDetail';
import type {OrderIds} from '@/shared/alerts/orderSounds';
import {GovernmentCampaignType} from '@/shared/orders/orderKinds';
import {actionsPrinter} from '@/shared/printing/operations/printer';
import {recordPrintedOrder} from '@/shared/printing/printedOrders';
import {getStore} from '@/store/current';
import type {AppThunk} from '@/store/types';

import type {IncomingMessage} from './incomingMessage';

type Data = NonNullable<IncomingMessage['data']>;
type AutoPrint = Parameters<typeof actionsPrinter.autoPrintOrder>[0];

/** Prints an order, unless it has been printed by itself before. */
export const autoPrint = (order: AutoPrint): AppThunk<Promise<void>> =>
  getIsLockPrintQueueStorageEnabled()
    ? actionsPrinter.lockedAutoPrintOrder(order)
    : actionsPrinter.autoPrintOrder(order);

/** Whether the lists show the kitchen. They show nothing at all until somebody has chosen a mode, as after a power cut. */
export function isShownKitchen(businessId: number): boolean {
  const state = getStore().getState();
  return !state.businessType || isListed(state, businessId);
}

/** For an order that this device has accepted. */
export function printAcceptedOrder(ids: OrderIds): Promise<unknown> {
  const {dispatch} = getStore();
  const order = {...ids, isAcceptedHere: true};
  const onSend = () => recordPrintedOrder(ids.orderId);
  return dispatch(isAutoPrintReceiptClientEnabled() ? autoPrint(order) : actionsPrinter.printReceipt(order, {onSend}));
}

/** An order of the government's campaign that the restaurant has confirmed is printed as if the server had accepted it. */
const isConfirmedGovernmentOrder = ({govCampaignType = '', govCampaignRestaurantConfirmTime}: Data) =>
  getIsGovernmentCampaignEnabled() &&
  Object.hasOwn(GovernmentCampaignType, govCampaignType) &&
  Number(govCampaignRestaurantConfirmTime) > 0;

/**
 * Prints what the server has accepted and forgets about what is finished. Fails when there was nothing to do: the order
 * was printed before, or never.
 */
export async function keepPrintRecords(data: Data): Promise<void> {
  const {dispatch} = getStore();
  const orderId = Number(data.orderId);
  const isRestaurantConfirmedGovernmentOrder = isConfirmedGovernmentOrder(data);
  const isPrintedByServer = data.autoAcceptType === AUTO_ACCEPT_TYPE.SERVER || isRestaurantConfirmedGovernmentOrder;
  const isPrintedByClient = data.autoAcceptType === AUTO_ACCEPT_TYPE.CLIENT && isAutoPrintReceiptClientEnabled();

  if (data.orderStatus === ORDER_STATUS.IN_PROGRESS && isPrintedByServer) {
    await dispatch(autoPrint({businessId: Number(data.businessId), orderId, isRestaurantConfirmedGovernmentOrder}));
  } else if (data.orderStatus === ORDER_STATUS.FINISH && (isPrintedByServer || isPrintedByClient)) {
    const forget = getIsLockPrintQueueStorageEnabled()
      ? actionsPrinter.lockedDeletePrintedOrder
      : actionsPrinter.deletePrintedOrder;
    await dispatch(forget(orderId, {isRestaurantConfirmedGovernmentOrder}));
  }
}

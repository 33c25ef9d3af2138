import {ORDER_STATUS, RECEIPT_TYPE} from '@/base/constants/orders';
import {execPromise} from '@/base/execPromise';
import {getCurrentRoute, goBack} from '@/base/navigate';
import {settleOrTimeOut} from '@/base/settleOrTimeOut';
import {getDriverArrivedVisibleEnabled} from '@/config/flags';
import {backgroundTimer} from '@/device/backgroundTimer';
import {dontRingFor, pauseForStaff} from '@/shared/alerts/orderSounds';
import {isCancelled} from '@/shared/orders/orderEnd';
import {idsOf, type OrderDetail} from '@/shared/orders/orderRecord';
import type {Accepter} from '@/shared/orders/seenOrders';
import type {PrintBy} from '@/shared/printing/orderPrinter';
import type {ReceiptType} from '@/shared/printing/printByReceiptType';
import {printByHand} from '@/shared/printing/printTicketOnce';
import {chosenReceiptType} from '@/shared/printing/receiptType';
import {selectUserId} from '@/store/selectUserId';
import type {AppThunk, RootState} from '@/store/types';
import {acceptByHand} from '../acceptance';
import {changeOrderUnlessBusy} from '../changeOrderUnlessBusy';
import {endEdit, holdTicketUntilEdited} from '../editedTickets';
import {trackAcceptOrder} from '../orderTracking';
import {eventOrderDetailPage} from '../state/orderDetailPage';
import {printTicketIfDue} from '../ticketDue';
import {actionsOrder} from './order';
import {actionsOrderDetail} from './orderDetail';
import {orderGates} from './orderGates';

/** How long the print buttons say "printed". */
const PRINTED_MARK = 4000;

const isCreated = (order: OrderDetail) => order.orderStatus === ORDER_STATUS.CREATED;

const selectOpen = ({orderDetail, ui}: RootState) => ({
  order: orderDetail.value,
  restaurant: ui.orderDetailPage.restaurant,
});

const {setOrderDetailPage} = eventOrderDetailPage;
const showPrinted = (type: ReceiptType) =>
  setOrderDetailPage({isPrintReceipt: type !== RECEIPT_TYPE.ORDER, isPrintOrder: type !== RECEIPT_TYPE.RECEIPT});
const hidePrinted = () => setOrderDetailPage({isPrintReceipt: false, isPrintOrder: false});

/**
 * Prints what staff have accepted: at once as it is, or after an edit as it is then. Never fails. `isCurrent`: else they may
 * have changed it while the server's answer was on its way.
 */
const printAccepted =
  (by: Accepter, order: OrderDetail, isCurrent: boolean, edit?: Promise<void>): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    const isPrinted = await printTicketIfDue(
      by,
      {...idsOf(order), edit, order: isCurrent && !edit ? order : undefined},
      order,
    );
    if (!isPrinted || selectOpen(getState()).order?.id !== order.id) return;
    dispatch(showPrinted(await chosenReceiptType()));
    backgroundTimer.setTimeout(() => dispatch(hidePrinted()), PRINTED_MARK);
  };

/** What lies over it stays. */
const closeDetail = () => getCurrentRoute() === 'orderDetail' && goBack();

/** What the detail shows after a change, or the way back from it. `order`: as it was before. */
const showWhatFollows =
  (order: OrderDetail, status: string): AppThunk =>
  (dispatch, getState) => {
    const {disablePopupConfirmGovernmentOrder, disablePreparingOrderPopup} = getState().storage;
    const show = (modal: Parameters<typeof setOrderDetailPage>[0]) => dispatch(setOrderDetailPage(modal));

    if (order.options?.halfHalfEnabled && !order.governmentCampaign) {
      show({visibleHalfHalfModal: true});
    } else if (!isCreated(order)) {
      const staysOpen = status === ORDER_STATUS.READY_TO_PICK_UP && getDriverArrivedVisibleEnabled();
      if (!staysOpen) closeDetail();
    } else if (order.governmentCampaign?.campaignType && !disablePopupConfirmGovernmentOrder) {
      show({visiblePopupConfirmGovernmentOrder: true});
    } else if (disablePreparingOrderPopup) {
      closeDetail();
    } else {
      show({visiblePreparingOrderModal: true});
    }
  };

/** For an order that is accepted to be edited: leads staff to the editor. Gives whether the ticket waits for an edit. */
type ToEditor = () => boolean;

/**
 * Sees to the ticket of what was accepted, and leads staff on. `before`: the order as it was. `by`: who has accepted
 * it.
 */
const goOn =
  (before: OrderDetail, changed: OrderDetail, status: string, toEditor?: ToEditor, by?: Accepter): AppThunk =>
  (dispatch, getState) => {
    // The detail may have closed meanwhile. What was accepted is printed all the same.
    const open = selectOpen(getState()).order;
    const isStillOpen = open?.id === before.id;
    // Cancelled meanwhile: nobody may start to cook.
    if (isStillOpen && isCancelled(open.orderStatus)) return;
    const edit = toEditor?.() ? holdTicketUntilEdited(before.id) : undefined;
    if (by) {
      const accepted = {...(isStillOpen ? open : changed), acceptedTime: changed.acceptedTime ?? 0};
      void dispatch(printAccepted(by, accepted, isStillOpen, edit));
    }
    if (isStillOpen && !toEditor) dispatch(showWhatFollows(before, status));
  };

/** What staff do with the open order, and with an order of the list. */
export const actionsOrderDetailPage = {
  ...orderGates,

  /** For the rows of the list: only the change. */
  updateOrderStatusById:
    (orderId: number, status: string): AppThunk<Promise<{orderId: number; status: string}>> =>
    async dispatch => {
      const order = await changeOrderUnlessBusy(orderId, () => dispatch(actionsOrder.updateStatus(orderId, {status})));
      // Without a reason: the merchant has been told that the change will show later.
      if (!order) return Promise.reject();
      return {orderId: order.id, status: order.orderStatus};
    },

  /** For the detail's buttons: the change with all that belongs to it. `toEditor`: staff accept the order to edit it. */
  updateOrderStatus:
    (status: string, toEditor?: ToEditor): AppThunk<Promise<OrderDetail | null>> =>
    async (dispatch, getState) => {
      const {order, restaurant} = selectOpen(getState());
      if (!order) return null;
      return changeOrderUnlessBusy(order.id, async () => {
        pauseForStaff();
        if (isCreated(order)) {
          trackAcceptOrder(order, {
            userId: selectUserId(getState()),
            businessId: restaurant?.id,
            autoAcceptOrder: false,
            uiMode: restaurant?.businessInformation.uiMode,
          });
        }
        const accept = async () => {
          dontRingFor(order.id);
          let isEdited = false;
          const open = toEditor && (() => (isEdited = toEditor()));
          // A kitchen's ticket may be due before the answer is here.
          if (toEditor) void holdTicketUntilEdited(order.id);
          const answer = acceptByHand(order, ({order: accepted, by}) => {
            if (accepted) dispatch(goOn(order, accepted, status, open, by));
            return accepted;
          });
          await execPromise(answer);
          if (toEditor && !isEdited) endEdit(order.id);
          return answer;
        };
        const change = async () => {
          const [changed, failure] = await execPromise(dispatch(actionsOrder.updateStatus(order.id, {status})));
          if (failure) {
            // Staff go on from what the order is now.
            await settleOrTimeOut(dispatch(actionsOrderDetail.getOnlineOrderDetailById(idsOf(order))));
            throw failure;
          }
          if (changed) dispatch(goOn(order, changed, status, toEditor));
          return changed ?? null;
        };
        // Others may have accepted it meanwhile: what staff pressed is the same.
        const isAccepting = status === ORDER_STATUS.IN_PROGRESS || status === ORDER_STATUS.CK_IN_PROGRESS;
        return isAccepting ? accept() : change();
      });
    },

  /** Prints the open order by hand. `acceptedTime`: the one to print; 0 leaves it off the paper. Never fails. */
  printMenu:
    (type: ReceiptType, printBy: PrintBy, acceptedTime: number): AppThunk<Promise<void>> =>
    async (dispatch, getState) => {
      const {order} = selectOpen(getState());
      if (!order) return;
      dispatch(showPrinted(type));
      const job = printByHand({...idsOf(order), order: {...order, acceptedTime}, receiptType: type, printBy});
      const [isPrinted] = await execPromise(job);
      if (isPrinted) backgroundTimer.setTimeout(() => dispatch(hidePrinted()), PRINTED_MARK);
      else dispatch(hidePrinted());
    },
};

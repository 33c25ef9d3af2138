import {ORDER_STATUS, RECEIPT_TYPE} from '@/base/constants/orders';
import {execPromise} from '@/base/execPromise';
import {getCurrentRoute, goBack} from '@/base/navigate';
import {settleOrTimeOut} from '@/base/settleOrTimeOut';
import {getDriverArrivedVisibleEnabled} from '@/config/flags';
import {backgroundTimer} from '@/device/backgroundTimer';
import {dontRingFor, pauseForStaff} from '@/shared/alerts/orderSounds';
import type {Accepter} from '@/shared/orders/acceptedOrders';
import {isCancelled} from '@/shared/orders/orderEnd';
import {idsOf, type OrderDetail} from '@/shared/orders/orderRecord';
import type {PrintBy} from '@/shared/printing/orderPrinter';
import {printByHand} from '@/shared/printing/printByHand';
import type {ReceiptType} from '@/shared/printing/printByReceiptType';
import {getChosenReceiptType} from '@/shared/printing/receiptType';
import {selectUserId} from '@/store/selectUserId';
import type {AppThunk, RootState} from '@/store/types';
import {acceptByHand} from '../acceptByHand';
import {changeOrderUnlessBusy} from '../changeOrderUnlessBusy';
import {endEdit, holdTicketUntilEdited} from '../editedTickets';
import {trackAcceptOrder} from '../orderTracking';
import {eventOrderDetailPage} from '../state/orderDetailPage';
import {printTicketIfDue} from '../ticketDue';
import {actionsOrder} from './order';
import {actionsOrderDetail} from './orderDetail';
import {orderGates} from './orderGates';

/** How long the print buttons say "printed". */
const PRINTED_MARK_MS = 4000;

const isCreated = (order: OrderDetail) => order.orderStatus === ORDER_STATUS.CREATED;

const selectOpen = ({orderDetail, ui}: RootState) => ({
  order: orderDetail.value,
  restaurant: ui.orderDetailPage.restaurant,
});

const {setOrderDetailPage} = eventOrderDetailPage;
const showPrinted = (type: ReceiptType) =>
  setOrderDetailPage({isPrintReceipt: type !== RECEIPT_TYPE.ORDER, isPrintOrder: type !== RECEIPT_TYPE.RECEIPT});
const hidePrinted = () => setOrderDetailPage({isPrintReceipt: false, isPrintOrder: false});

/** Closes the order's page, unless another page lies over it. */
const closeDetail = () => getCurrentRoute() === 'orderDetail' && goBack();

/** Shows the dialog that follows a status change, or closes the page. `before`: the order before the change. */
const showWhatFollows =
  (before: OrderDetail, status: string): AppThunk =>
  (dispatch, getState) => {
    const {disablePopupConfirmGovernmentOrder, disablePreparingOrderPopup} = getState().storage;
    const show = (modal: Parameters<typeof setOrderDetailPage>[0]) => dispatch(setOrderDetailPage(modal));

    const isHalfHalf = before.options?.halfHalfEnabled && !before.governmentCampaign;
    const wasAcceptedBefore = !isCreated(before);
    if (isHalfHalf) {
      show({visibleHalfHalfModal: true});
    } else if (wasAcceptedBefore) {
      const staysOpen = status === ORDER_STATUS.READY_TO_PICK_UP && getDriverArrivedVisibleEnabled();
      if (!staysOpen) closeDetail();
    } else if (before.governmentCampaign?.campaignType && !disablePopupConfirmGovernmentOrder) {
      show({visiblePopupConfirmGovernmentOrder: true});
    } else if (disablePreparingOrderPopup) {
      closeDetail();
    } else {
      show({visiblePreparingOrderModal: true});
    }
  };

/**
 * Called when the order is accepted, if staff accept it in order to edit it. Opens the editor if that isn't open yet.
 * Returns whether the order's ticket has to wait for the edit.
 */
type StartEdit = () => boolean;

type StatusChange = {
  before: OrderDetail;
  /** The order as the server has returned it. */
  changed: OrderDetail;
  status: string;
  startEdit?: StartEdit;
  /** Who has accepted the order, if this change was an acceptance. */
  accepter?: Accepter;
};

type AcceptedOrder = {
  accepter: Accepter;
  order: OrderDetail;
  /** True while the order is open, since events keep it up to date. Otherwise the order is loaded for the ticket. */
  isCurrent: boolean;
  /** The ticket waits until this edit has ended, and shows the edited order. */
  edit?: Promise<void>;
};

/** Prints the ticket of an order that staff have accepted, and marks the print buttons. Never fails. */
const printAccepted =
  ({accepter, order, isCurrent, edit}: AcceptedOrder): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    const ticket = {...idsOf(order), edit, order: isCurrent && !edit ? order : undefined};
    const isPrinted = await printTicketIfDue(accepter, ticket, order);
    if (!isPrinted || selectOpen(getState()).order?.id !== order.id) return;
    dispatch(showPrinted(await getChosenReceiptType()));
    backgroundTimer.setTimeout(() => dispatch(hidePrinted()), PRINTED_MARK_MS);
  };

/** Prints the ticket of an accepted order, and shows what follows. Returns true if the ticket waits for an edit. */
const followChange =
  ({before, changed, status, startEdit, accepter}: StatusChange): AppThunk<boolean> =>
  (dispatch, getState) => {
    // Staff may have closed the page meanwhile. An accepted order is printed all the same.
    const {order: open} = selectOpen(getState());
    const isStillOpen = open?.id === before.id;
    // The order was cancelled meanwhile, so nobody may start to cook.
    if (isStillOpen && isCancelled(open.orderStatus)) return false;
    const mustTicketWait = startEdit?.() ?? false;
    const edit = mustTicketWait ? holdTicketUntilEdited(before.id) : undefined;
    if (accepter) {
      const order = {...(isStillOpen ? open : changed), acceptedTime: changed.acceptedTime ?? 0};
      void dispatch(printAccepted({accepter, order, isCurrent: isStillOpen, edit}));
    }
    if (isStillOpen && !startEdit) dispatch(showWhatFollows(before, status));
    return mustTicketWait;
  };

const acceptOpenOrder =
  (order: OrderDetail, status: string, startEdit?: StartEdit): AppThunk<Promise<OrderDetail | null>> =>
  async dispatch => {
    dontRingFor(order.id);
    let isTicketHeld = false;
    // Hold the ticket now: for a cloud kitchen, an event may ask for it before the server responds here.
    if (startEdit) void holdTicketUntilEdited(order.id);
    const acceptance = acceptByHand(order, ({order: accepted, accepter}) => {
      if (accepted) {
        isTicketHeld = dispatch(followChange({before: order, changed: accepted, status, startEdit, accepter}));
      }
      return accepted;
    });
    await execPromise(acceptance);
    if (startEdit && !isTicketHeld) endEdit(order.id);
    return acceptance;
  };

const changeOpenOrder =
  (before: OrderDetail, status: string, startEdit?: StartEdit): AppThunk<Promise<OrderDetail | null>> =>
  async dispatch => {
    const [changed, failure] = await execPromise(dispatch(actionsOrder.updateStatus(before.id, {status})));
    if (failure) {
      // Show staff the order as it is now.
      await settleOrTimeOut(dispatch(actionsOrderDetail.getOnlineOrderDetailById(idsOf(before))));
      throw failure;
    }
    if (changed) dispatch(followChange({before, changed, status, startEdit}));
    return changed ?? null;
  };

export const actionsOrderDetailPage = {
  ...orderGates,

  /** Changes the status of an order from its row in the list, and opens nothing. */
  updateOrderStatusById:
    (orderId: number, status: string): AppThunk<Promise<{orderId: number; status: string}>> =>
    async dispatch => {
      const order = await changeOrderUnlessBusy(orderId, () => dispatch(actionsOrder.updateStatus(orderId, {status})));
      // Fail without a reason: staff have pressed twice, or have read already that the change will show later.
      if (!order) return Promise.reject();
      return {orderId: order.id, status: order.orderStatus};
    },

  /** Changes the status of the open order, prints its ticket if it is accepted, and shows what follows. */
  updateOrderStatus:
    (status: string, startEdit?: StartEdit): AppThunk<Promise<OrderDetail | null>> =>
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
        // Go by the button, not by the order's status: a colleague may have accepted the order meanwhile.
        const isAccepting = status === ORDER_STATUS.IN_PROGRESS || status === ORDER_STATUS.CK_IN_PROGRESS;
        const change = isAccepting ? acceptOpenOrder : changeOpenOrder;
        return dispatch(change(order, status, startEdit));
      });
    },

  /** Prints the open order by hand. `acceptedTime`: the time to print; 0 leaves it off the paper. Never fails. */
  printMenu:
    (type: ReceiptType, printBy: PrintBy, acceptedTime: number): AppThunk<Promise<void>> =>
    async (dispatch, getState) => {
      const {order} = selectOpen(getState());
      if (!order) return;
      dispatch(showPrinted(type));
      const job = printByHand({...idsOf(order), order: {...order, acceptedTime}, receiptType: type, printBy});
      const [isPrinted] = await execPromise(job);
      if (isPrinted) backgroundTimer.setTimeout(() => dispatch(hidePrinted()), PRINTED_MARK_MS);
      else dispatch(hidePrinted());
    },
};

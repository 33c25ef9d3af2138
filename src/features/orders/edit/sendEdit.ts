import {ORDER_STATUS} from '@/base/constants/orders';
import {execPromise} from '@/base/execPromise';
import {fireAndForget} from '@/base/fireAndForget';
import {settleOrTimeOut} from '@/base/settleOrTimeOut';
import {showFailureWithTitle} from '@/base/showFailure';
import {handleAcceptedByOthers} from '@/features/orders/order/acceptance';
import {
  getTicketHold,
  holdTicketUntilEdited,
  holdTicketUntilResponse,
  sendHoldingTicket,
} from '@/features/orders/order/editedTickets';
import {getFailureTitle} from '@/features/orders/order/getFailureTitle';
import {actionsOrderDetail} from '@/features/orders/order/operations/orderDetail';
import {actionsOrderDetailPage} from '@/features/orders/order/operations/orderDetailPage';
import type {UpdateFoodOrderItemInput} from '@/services/graphql/types.generated';
import {idsOf, type OrderDetail} from '@/shared/orders/orderRecord';
import type {AppThunk} from '@/store/types';

import {isPastEditing} from './useOrderOrLeave';

// Sends an edit, and accepts the order before if it is new. The kitchen's ticket then waits for the edit, so that it
// shows the edited dishes.

/**
 * Adds to the cart what others have changed in the order since staff have last seen it, and tells staff. Returns false
 * if others have changed nothing.
 */
export type CatchUp = (now: OrderDetail) => boolean;

export const isNew = ({orderStatus}: OrderDetail) => orderStatus === ORDER_STATUS.CREATED;

export const showEditFailureIfAny = (order: OrderDetail, failure: unknown) =>
  showFailureWithTitle(getFailureTitle('edit', order), failure);

/**
 * Reloads the order before a save. Returns false if the order can't be loaded or edited, or if others have edited it:
 * staff read these changes first, since the customer pays for the result.
 */
export const reloadAndCheckUnchanged =
  (order: OrderDetail, catchUp: CatchUp): AppThunk<Promise<boolean>> =>
  async dispatch => {
    const [now, failure] = await execPromise(dispatch(actionsOrderDetail.getOnlineOrderDetailById(idsOf(order))));
    showEditFailureIfAny(order, failure);
    if (now === undefined || isPastEditing(now)) return false;
    const isChangedByOthers = catchUp(now);
    return !isChangedByOthers;
  };

/**
 * True if staff know that the order is accepted. Its ticket only waits for an edit if staff have accepted the order
 * themselves, or have got the alert that others have accepted it. Also true while their acceptance is still in flight.
 */
export const isAcceptanceKnown = (orderId: number) => getTicketHold(orderId) !== undefined;

/**
 * Accepts the order if it is new. Call this as late as possible, since staff can cancel new orders freely. Returns true
 * if the edit may be sent. If others have accepted the order, the first call only tells staff so, and returns false.
 * `mustTicketWait`: called after the acceptance. True keeps the kitchen's ticket back until the edit is saved.
 */
export const acceptIfNew =
  (known: OrderDetail, mustTicketWait: () => boolean): AppThunk<Promise<boolean>> =>
  async (dispatch, getState) => {
    const now = getState().orderDetail.value;
    // Staff have opened another order.
    if (now?.id !== known.id) return false;
    if (!isNew(known)) return true;

    const isAcceptedMeanwhile = !isNew(now);
    if (isAcceptedMeanwhile) {
      if (isAcceptanceKnown(known.id)) return true;
      void holdTicketUntilEdited(known.id);
      fireAndForget(handleAcceptedByOthers(now));
      return false;
    }

    const acceptance = dispatch(actionsOrderDetailPage.updateOrderStatus(ORDER_STATUS.IN_PROGRESS, mustTicketWait));
    const [, refusal] = await execPromise(acceptance);
    // The server may need time to accept the order, and return none. The edit can be sent all the same.
    if (refusal) return false;
    // Load the accepted order: staff continue with it even if the edit fails.
    await settleOrTimeOut(dispatch(actionsOrderDetail.getOnlineOrderDetailById(idsOf(known))));
    return true;
  };

/**
 * Accepts the order if it is new, and saves the edit. Returns the saved order. If a step fails, tells staff why, and
 * returns nothing.
 */
export const sendEdit =
  (
    known: OrderDetail,
    order: OrderDetail,
    data: UpdateFoodOrderItemInput,
  ): AppThunk<Promise<OrderDetail | null | undefined>> =>
  async dispatch => {
    const holdTicket = () => {
      holdTicketUntilResponse(known.id);
      return true;
    };
    const canSend = await dispatch(acceptIfNew(known, holdTicket));
    if (!canSend) return undefined;
    const send = () => dispatch(actionsOrderDetail.editOrderById({...idsOf(order), data}));
    const [saved, failure] = await execPromise(sendHoldingTicket(order, send));
    if (!failure) return saved;
    // If the rider has just left with the order, don't show the failure: the editor closes, and says why.
    const [now] = await settleOrTimeOut(dispatch(actionsOrderDetail.getOnlineOrderDetailById(idsOf(order))));
    if (!now || !isPastEditing(now)) showEditFailureIfAny(order, failure);
    return undefined;
  };

import {execPromise} from '@/base/execPromise';
import {settleOrTimeOut} from '@/base/settleOrTimeOut';
import {showFailureWithTitle} from '@/base/showFailure';
import {isServerUnavailable} from '@/services/graphql/errors';
import {fillMissingLists} from '@/shared/orders/fillMissingLists';
import {findOrderInLists} from '@/shared/orders/findOrderInLists';
import {
  type AnyOrder,
  idsOf,
  isOrderUpdatedPartialSuccessResponse,
  type OrderDetail,
  type OrderUpdate,
} from '@/shared/orders/orderRecord';
import type {AppThunk, RootState} from '@/store/types';
import {type Attempt, getFailureTitle} from '../getFailureTitle';
import {tellOrderChanged} from '../overtaken';
import {type AsyncOrderBottomSheetType, eventAsyncOrder} from '../state/asyncOrder';
import {eventOrderDetail} from '../state/orderDetail';
import {actionsOrderDetail} from './orderDetail';

// Shared by all changes of an order's status: the request, and the steps after its success or failure.

/** The changed order. Null if the server will only apply the change later, or if its response has no order. */
export type Changed = OrderDetail | null;

export const markFetching = (id: number, isFetching: boolean) =>
  eventOrderDetail.updateOrderDetailFetching({id, isFetching});

/** Returns the order as staff see it. Call this before a request, since they may leave the order meanwhile. */
export const findShown = ({orderDetail, orders}: RootState, orderId: number): AnyOrder | undefined =>
  orderDetail.value?.id === orderId ? orderDetail.value : findOrderInLists(orders, orderId);

/** Sends a change. `sheet`: the message for staff if the server will only apply the change later. */
export const sendChange =
  (
    orderId: number,
    mutation: () => Promise<OrderUpdate | null | undefined>,
    sheet?: AsyncOrderBottomSheetType,
  ): AppThunk<Promise<Changed>> =>
  async (dispatch, getState) => {
    const before = findShown(getState(), orderId);
    let response: OrderUpdate | null | undefined;
    try {
      response = await mutation();
    } finally {
      dispatch(markFetching(orderId, false));
    }
    if (response && isOrderUpdatedPartialSuccessResponse(response)) {
      dispatch(eventAsyncOrder.showBottomSheet(sheet, before));
      return null;
    }
    return response?.foodOrder ? fillMissingLists(response.foodOrder) : null;
  };

/**
 * Loads a changed order again, which also moves it to its new list. Never fails, since the change itself has succeeded.
 */
export const reloadChanged =
  (order: Changed): AppThunk<Promise<unknown>> =>
  async dispatch =>
    order && execPromise(dispatch(actionsOrderDetail.getOnlineOrderDetailById(idsOf(order))));

/** Loads the order after a failed change, since only the response may be lost. Undefined if that takes too long. */
export const loadAfterFailure =
  (before: AnyOrder | undefined): AppThunk<Promise<OrderDetail | undefined>> =>
  async dispatch => {
    const businessId = before?.business?.id;
    if (!businessId) return undefined;
    const reloaded = dispatch(actionsOrderDetail.getOnlineOrderDetailById({orderId: before.id, businessId}));
    const [now] = await settleOrTimeOut(reloaded);
    return now;
  };

type FailedChange = {
  attempt: Attempt;
  failure: unknown;
  /** The order as staff saw it. */
  before?: AnyOrder;
  now?: OrderDetail;
  /**
   * True for a status that leaves nothing to change. Comparing `before` with `now` isn't enough, since an event may
   * have given `before` that status already.
   */
  isOver: (status: string) => boolean;
};

/** Tells staff why their change has failed, or only what the order is now if somebody else was faster. */
export const tellFailedChange =
  ({attempt, failure, before, now, isOver}: FailedChange): AppThunk =>
  dispatch => {
    const isOvertaken = now && (isOver(now.orderStatus) || now.orderStatus !== before?.orderStatus);
    if (isOvertaken) {
      dispatch(tellOrderChanged(now));
      return;
    }
    const isOutcomeKnown = now || !isServerUnavailable(failure);
    showFailureWithTitle(getFailureTitle(isOutcomeKnown ? attempt : 'unknown', before), failure);
  };

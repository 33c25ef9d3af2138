import {BUSINESS_TYPE} from '@/base/constants/businesses';
import {ORDER_STATUS} from '@/base/constants/orders';
import {execPromise} from '@/base/execPromise';
import {fireAndForget} from '@/base/fireAndForget';
import {settleOrTimeOut} from '@/base/settleOrTimeOut';
import {read} from '@/base/shape';
import {showFailureWithTitle} from '@/base/showFailure';
import {isFeatureFlagEnabled} from '@/config/flags';
import {t} from '@/i18n/i18n';
import {messageOf} from '@/services/api/failure';
import {isServerUnavailable, isUnanswered} from '@/services/graphql/errors';
import {getGraphqlSdk, type SdkOptions} from '@/services/graphql/sdk';
import type {EditOrderSummaryInput, EditOrderSummaryQuery} from '@/services/graphql/types.generated';
import {fillMissingLists} from '@/shared/orders/fillMissingLists';
import {findOrderInLists} from '@/shared/orders/findOrderInLists';
import {cancelTickets, note} from '@/shared/orders/knownOrders';
import {hasEnded, hasLeftOrEnded, isCooked} from '@/shared/orders/orderEnd';
import {
  idsOf,
  isOrderUpdatedPartialSuccessResponse,
  type OrderDetail,
  type OrderUpdate,
  restOrder,
} from '@/shared/orders/orderRecord';
import {getOrderLabel} from '@/shared/orders/shortOrderNumber';
import {actionsAlert} from '@/store/operations/alert';
import {refreshBusiness} from '@/store/operations/reloadBusiness';
import {requireUserId} from '@/store/requireUserId';
import {required} from '@/store/serverAnswer';
import type {AlertButton} from '@/store/state/customAlert';
import {eventRestaurant} from '@/store/state/restaurant';
import type {AppThunk, RootState} from '@/store/types';
import {whileFetching} from '@/store/whileFetching';
import {forgetAddedItems} from '../alertStaff';
import {changeOrderUnlessBusy} from '../changeOrderUnlessBusy';
import {type Attempt, getFailureTitle} from '../getFailureTitle';
import {loadOrderWithRetry} from '../loadOrder';
import {tellOvertaken} from '../overtaken';
import {AsyncOrderBottomSheetType, eventAsyncOrder} from '../state/asyncOrder';
import {eventOrderDetail} from '../state/orderDetail';
import {eventOrders} from '../state/orders';
import {type Known, printAddedDishes} from '../ticketDue';
import {actionsOrderDetail, storeListedOrder} from './orderDetail';

export type StatusRequest = {
  status: string;
  /** For a cancellation. */
  rejectReason?: string;
  rejectDescription?: string;
};
type Cancellation = {orderId: number; rejectReason: string; rejectDescription: string};

/** The changed order. Null when the change will only show later: nothing that follows a change may happen then. */
type Changed = OrderDetail | null;

const markFetching = (id: number, isFetching: boolean) => eventOrderDetail.updateOrderDetailFetching({id, isFetching});

/** The order as staff have it before them: by the time of an answer they may have left it. */
const findSeen = ({orderDetail, orders}: RootState, orderId: number): Known | undefined =>
  orderDetail.value?.id === orderId ? orderDetail.value : findOrderInLists(orders, orderId);

/** Sends a change. `sheet` says what the merchant reads when the server will apply it later. */
const send =
  (
    orderId: number,
    mutation: () => Promise<OrderUpdate | null | undefined>,
    sheet?: AsyncOrderBottomSheetType,
  ): AppThunk<Promise<Changed>> =>
  async (dispatch, getState) => {
    const before = findSeen(getState(), orderId);
    let answer: OrderUpdate | null | undefined;
    try {
      answer = await mutation();
    } finally {
      dispatch(markFetching(orderId, false));
    }
    if (answer && isOrderUpdatedPartialSuccessResponse(answer)) {
      dispatch(eventAsyncOrder.showBottomSheet(sheet, before));
      return null;
    }
    return answer?.foodOrder ? fillMissingLists(answer.foodOrder) : null;
  };

/** The reload files the order into its new list. That it fails doesn't undo the change, so it is only reported. */
const reload =
  (order: OrderDetail): AppThunk<Promise<unknown>> =>
  dispatch =>
    execPromise(dispatch(actionsOrderDetail.getOnlineOrderDetailById(idsOf(order))));

const reloadChanged =
  (order: Changed): AppThunk<Promise<unknown>> =>
  async dispatch =>
    order && dispatch(reload(order));

/** Makes a change of an order, with all that belongs to it. */
type Run = (orderId: number, change: AppThunk<Promise<Changed>>) => AppThunk<Promise<Changed>>;

const accept: Run = (orderId, change) => async (dispatch, getState) => {
  const order = await dispatch(change);
  // Staff are back at the list before the reload is: the next order stands where they press then.
  const isListedAsNew = findOrderInLists(getState().orders, orderId)?.orderStatus === ORDER_STATUS.CREATED;
  if (order && isListedAsNew) dispatch(storeListedOrder(order));
  const reloaded = dispatch(reloadChanged(order));
  // Who prints the accepted order wants it as it is now.
  if (isFeatureFlagEnabled('dpq.omx-app.fix-manual-accept-not-print-qr.allowed-version'))
    await settleOrTimeOut(reloaded);
  return order;
};

/** The order as it is now that a change of it has failed: only the answer may have been lost. */
const findNow =
  (before: Known | undefined): AppThunk<Promise<OrderDetail | undefined>> =>
  async dispatch => {
    const businessId = before?.business?.id;
    if (!businessId) return undefined;
    const reloaded = dispatch(actionsOrderDetail.getOnlineOrderDetailById({orderId: before.id, businessId}));
    const [now] = await settleOrTimeOut(reloaded);
    return now;
  };

type Refused = {
  attempt: Attempt;
  failure: unknown;
  /** An event may have told of it before. */
  isOver: (status: string) => boolean;
  before?: Known;
  now?: OrderDetail;
};

/** Others may have been faster: there is nothing to report then. */
const tellRefusal =
  ({attempt, failure, isOver, before, now}: Refused): AppThunk =>
  dispatch => {
    if (now && (isOver(now.orderStatus) || now.orderStatus !== before?.orderStatus)) dispatch(tellOvertaken(now));
    else
      showFailureWithTitle(
        getFailureTitle(now || !isServerUnavailable(failure) ? attempt : 'unknown', before),
        failure,
      );
  };

const finish: Run = (orderId, change) => async (dispatch, getState) => {
  const before = findSeen(getState(), orderId);
  const [order = null, failure] = await execPromise(dispatch(change));
  if (failure) {
    const now = await dispatch(findNow(before));
    dispatch(tellRefusal({attempt: 'finish', failure, isOver: hasEnded, before, now}));
    throw failure;
  }
  dispatch(reloadChanged(order));
  return order;
};

const cancel: Run = (orderId, change) => async (dispatch, getState) => {
  const before = findSeen(getState(), orderId);
  const noteKnown = (isCancellationKnown: boolean) => {
    if (before?.business) note({orderId, businessId: before.business.id}, {isCancellationKnown});
  };
  // The event may be faster than the answer.
  noteKnown(true);
  const [changed = null, failure] = await execPromise(dispatch(change));
  const now = failure ? await dispatch(findNow(before)) : undefined;
  // Only the answer may have been lost, or staff try again because what should have followed has failed.
  const order = now?.orderStatus === ORDER_STATUS.CANCELED_OWNER ? now : changed;
  if (failure && !order) {
    // Where nobody has answered, it may be cancelled all the same: then the notice says so.
    noteKnown(false);
    dispatch(tellRefusal({attempt: 'cancel', failure, isOver: hasLeftOrEnded, before, now}));
    throw failure;
  }
  dispatch(reloadChanged(changed));
  // The business counts its cancellations. The order is cancelled, whatever becomes of this.
  if (order) {
    cancelTickets(orderId);
    const load = () => settleOrTimeOut(dispatch(refreshBusiness(idsOf(order).businessId)));
    await whileFetching(dispatch, eventRestaurant.isFetching, load);
  }
  return order;
};

/** What staff read of orders that are accepted later, by order. */
const promises = new Map<number, AlertButton[]>();

/** It is accepted by now, or never will be. */
export function closeAcceptLaterAlert(orderId: number): AppThunk {
  return dispatch => {
    const promise = promises.get(orderId);
    if (promise) dispatch(actionsAlert.closeCustomAlert(promise));
    promises.delete(orderId);
  };
}

/** For an order that staff have tried to accept. Without a failure it isn't known yet whether it is. */
export const tellNotAccepted =
  (order: OrderDetail, failure?: unknown): AppThunk =>
  dispatch => {
    if (!failure) {
      const description = t('order.acceptLater.description', {value: getOrderLabel(order)});
      const buttons = [{text: t('common.close')}];
      promises.set(order.id, buttons);
      dispatch(actionsAlert.setCustomAlert(t('order.acceptLater.title'), description, buttons));
    } else {
      showFailureWithTitle(getFailureTitle('accept', order), failure);
    }
  };

const tellNotReady =
  (failure: unknown, order: Known | undefined, retry: () => void): AppThunk =>
  dispatch => {
    const tell = (text: string, buttons?: AlertButton[]) =>
      dispatch(actionsAlert.setCustomAlert(getFailureTitle('makeReady', order) ?? t('error.error'), text, buttons));
    if (isUnanswered(failure)) {
      tell(t('error.timeout'), [{text: t('common.cancel')}, {text: t('common.try_again'), onPress: retry}]);
    } else if (messageOf(failure).includes('ready to pickup time after the driver arrived')) {
      tell(t('order.readyToPickup.error.delivering.description'));
    } else {
      tell(t('error.unable_to_process'));
    }
  };

const makeReady: Run = (orderId, change) => async (dispatch, getState) => {
  const {orders, ui} = getState();
  const before = findSeen(getState(), orderId);
  const businessId =
    ui.orderDetailPage.restaurant?.businessInformation.id ?? findOrderInLists(orders, orderId)?.business?.id;
  /** The order as it is now, if it is ready: only the answer was lost, or a colleague was faster. */
  const findReady = async () => {
    if (!businessId) return undefined;
    const [order] = await settleOrTimeOut(dispatch(actionsOrderDetail.getOnlineOrderDetailById({orderId, businessId})));
    return order && isCooked(order.orderStatus) ? order : undefined;
  };
  try {
    const order = await dispatch(change);
    dispatch(reloadChanged(order));
    return order;
  } catch (failure) {
    const ready = await findReady();
    // Food that has left can't be called ready any more: staff read that, unless only the answer was lost.
    if (ready && (isServerUnavailable(failure) || !hasLeftOrEnded(ready.orderStatus))) return ready;
    // It tells its failure itself, like this one.
    const again = orderStatus.updateStatus(orderId, {status: ORDER_STATUS.READY_TO_PICK_UP});
    const retry = () =>
      fireAndForget(changeOrderUnlessBusy(orderId, async () => (await findReady()) ?? (await dispatch(again))));
    dispatch(tellNotReady(failure, before, retry));
    if (!businessId) throw new Error('cannot get businessId', {cause: failure});
    throw failure;
  }
};

type Mutation<Input> = (input: Input, options?: SdkOptions) => Promise<OrderUpdate | null | undefined>;
type Change<Input> = {
  /** The server may apply it later. */
  send: Mutation<Input>;
  /** Staff read then that it will. */
  sheet: AsyncOrderBottomSheetType;
  /** The server applies it at once. */
  legacySend: Mutation<Input>;
  run: Run;
};

// These tell their failures themselves.
const quietly = {showDefaultAlert: false};

const acceptance: Change<{id: number}> = {
  send: async (input, options) =>
    (await getGraphqlSdk().orderStatusMarkInProgressV2({in: input}, options)).orderStatusMarkInProgressV2,
  sheet: AsyncOrderBottomSheetType.IN_PROGRESS,
  legacySend: async (input, options) =>
    (await getGraphqlSdk().orderStatusMarkInProgress({in: input}, options)).orderStatusMarkInProgress,
  run: accept,
};
const readiness: Change<{id: number}> = {
  send: async input =>
    (await getGraphqlSdk().orderStatusMarkReadyToPickUpV2({in: input}, quietly)).orderStatusMarkReadyToPickUpV2,
  sheet: AsyncOrderBottomSheetType.READY,
  legacySend: async input =>
    (await getGraphqlSdk().orderStatusMarkReadyToPickUp({in: input}, quietly)).orderStatusMarkReadyToPickUp,
  run: makeReady,
};
const completion: Change<{id: number}> = {
  send: async input => (await getGraphqlSdk().orderStatusMarkFinishV2({in: input}, quietly)).orderStatusMarkFinishV2,
  sheet: AsyncOrderBottomSheetType.COMPLETED,
  legacySend: async input => (await getGraphqlSdk().orderStatusMarkFinish({in: input}, quietly)).orderStatusMarkFinish,
  run: finish,
};
const cancellation: Change<{id: number; rejectReason: string; rejectDescription: string}> = {
  send: async input =>
    (await getGraphqlSdk().orderStatusMarkCanceledOwnerV2({in: input}, quietly)).orderStatusMarkCanceledOwnerV2,
  sheet: AsyncOrderBottomSheetType.CANCELLED,
  legacySend: async input =>
    (await getGraphqlSdk().orderStatusMarkCanceledOwner({in: input}, quietly)).orderStatusMarkCanceledOwner,
  run: cancel,
};

const make = <Input extends {id: number}>(change: Change<Input>, input: Input, options?: SdkOptions) =>
  change.run(
    input.id,
    send(input.id, () => change.send(input, options), change.sheet),
  );
const legacyMake = <Input extends {id: number}>(change: Change<Input>, input: Input, options?: SdkOptions) =>
  change.run(
    input.id,
    send(input.id, () => change.legacySend(input, options)),
  );

type Ready = {orderId: number; status: StatusRequest};

/** Every change of an order's status that the merchant makes. */
export const orderStatus = {
  /** Resolves without an order when the change will only show later. `options` are for accepting only. */
  updateStatus:
    (id: number, request: StatusRequest, options?: SdkOptions): AppThunk<Promise<OrderDetail | null | undefined>> =>
    async dispatch => {
      dispatch(markFetching(id, true));
      const change = isFeatureFlagEnabled('dpq.omx-app.async-order-update.allowed-version') ? make : legacyMake;
      const {status, rejectReason = '', rejectDescription = ''} = request;
      switch (status) {
        case ORDER_STATUS.PENDING_ADD:
          return dispatch(acceptAddedItems(id));
        case ORDER_STATUS.IN_PROGRESS:
        case ORDER_STATUS.CK_IN_PROGRESS:
          return dispatch(change(acceptance, {id}, options));
        case ORDER_STATUS.READY_TO_PICK_UP:
          return dispatch(change(readiness, {id}));
        case ORDER_STATUS.FINISH:
          return dispatch(change(completion, {id}));
        case ORDER_STATUS.CANCELED_OWNER:
          return dispatch(change(cancellation, {id, rejectReason, rejectDescription}));
        default:
          return dispatch(postStatus(id, request));
      }
    },

  /** Unused. */
  acceptOrder: (id: number, options?: SdkOptions) => make(acceptance, {id}, options),
  /** Unused. */
  legacyAcceptOrder: (id: number, options?: SdkOptions) => legacyMake(acceptance, {id}, options),
  /** Unused. */
  readyToPickUpOrder: ({orderId: id}: Ready) => make(readiness, {id}),
  /** Unused. */
  legacyReadyToPickUpOrder: ({orderId: id}: Ready) => legacyMake(readiness, {id}),
  /** Unused. */
  finishOrder: (id: number) => make(completion, {id}),
  /** Unused. */
  legacyFinishOrder: (id: number) => legacyMake(completion, {id}),
  /** Unused. */
  cancelOrder: ({orderId: id, ...reasons}: Cancellation) => make(cancellation, {id, ...reasons}),
  /** Unused. */
  legacyCancelOrder: ({orderId: id, ...reasons}: Cancellation) => legacyMake(cancellation, {id, ...reasons}),

  /** Ends a cloud kitchen's order that got stuck. */
  forceFinishCK:
    (id: number): AppThunk<Promise<void>> =>
    async (dispatch, getState) => {
      const before = findSeen(getState(), id);
      dispatch(markFetching(id, true));
      try {
        required((await getGraphqlSdk().forceFinishCKOrder({in: {id}}, quietly)).cloudKitchenOrderForceFinish);
      } catch (failure) {
        showFailureWithTitle(getFailureTitle('finish', before), failure);
        throw failure;
      } finally {
        dispatch(markFetching(id, false));
      }
    },

  /** What an edit would do to prices and discounts, in `getEditOrderSummary` of the answer. */
  getEditOrderSummary:
    (input: EditOrderSummaryInput): AppThunk<Promise<EditOrderSummaryQuery['my']>> =>
    async (_dispatch, getState) => {
      const userId = requireUserId(getState(), 'User id not found');
      return (await getGraphqlSdk().editOrderSummary({userId, in: input}, quietly)).my;
    },
};

/** For what may have been accepted before the line went: nobody else will tell that it has no ticket. */
async function seeToAddedLate({id, business}: Known) {
  const order = business?.id ? await loadOrderWithRetry({orderId: id, businessId: business.id}) : undefined;
  if (order?.orderStatus === ORDER_STATUS.IN_PROGRESS) await printAddedDishes(order, false);
}

/** A guest at a table has ordered more. */
const acceptAddedItems =
  (id: number): AppThunk<Promise<undefined>> =>
  async (dispatch, getState) => {
    const before = findSeen(getState(), id);
    const mutation = async () =>
      (await getGraphqlSdk().dineInOrderAcceptAddItems({in: {id}}, quietly)).dineInOrderAcceptAddItems?.data;
    const remember = forgetAddedItems(id);
    const [order = null, failure] = await execPromise(dispatch(send(id, mutation)));
    if (failure) {
      const now = await dispatch(findNow(before));
      // Only the answer was lost, or a colleague was faster.
      if (now?.orderStatus === ORDER_STATUS.IN_PROGRESS) return void fireAndForget(printAddedDishes(now, false));
      if (!now || now.orderStatus === ORDER_STATUS.PENDING_ADD) remember();
      if (!now && before && isServerUnavailable(failure)) fireAndForget(seeToAddedLate(before));
      dispatch(tellRefusal({attempt: 'acceptAdded', failure, isOver: hasEnded, before, now}));
      throw failure;
    }
    dispatch(reloadChanged(order));
    if (order) fireAndForget(printAddedDishes(order, true));
    // An answer without the order says nothing of what is new.
    else if (before) fireAndForget(seeToAddedLate(before));
    return undefined;
  };

/** The statuses without a mutation. */
const postStatus =
  (orderId: number, request: StatusRequest): AppThunk<Promise<OrderDetail>> =>
  async (dispatch, getState, {api}) => {
    try {
      const isCloudKitchen = getState().businessType === BUSINESS_TYPE.CLOUD_KITCHEN;
      const answer = await (isCloudKitchen
        ? api.updateOrderCKStatus(orderId, request)
        : api.updateOrderStatus(orderId, request));
      const order = read(restOrder, answer);
      dispatch(eventOrders.updateOrder(order));
      return order;
    } finally {
      dispatch(markFetching(orderId, false));
    }
  };

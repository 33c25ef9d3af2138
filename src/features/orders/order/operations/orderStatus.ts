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
import {findOrderInLists} from '@/shared/orders/findOrderInLists';
import {note} from '@/shared/orders/knownOrders';
import {hasEnded, hasLeftOrEnded, isCooked} from '@/shared/orders/orderEnd';
import {type AnyOrder, idsOf, type OrderDetail, type OrderUpdate, orderFromRest} from '@/shared/orders/orderRecord';
import {cancelTickets} from '@/shared/orders/reservedTickets';
import {actionsAlert} from '@/store/operations/alert';
import {reloadBusiness} from '@/store/operations/reloadBusiness';
import {requireUserId} from '@/store/requireUserId';
import {required} from '@/store/serverAnswer';
import type {AlertButton} from '@/store/state/customAlert';
import {eventRestaurant} from '@/store/state/restaurant';
import type {AppThunk} from '@/store/types';
import {whileFetching} from '@/store/whileFetching';
import {changeOrderUnlessBusy} from '../changeOrderUnlessBusy';
import {getFailureTitle} from '../getFailureTitle';
import {AsyncOrderBottomSheetType} from '../state/asyncOrder';
import {eventOrders} from '../state/orders';
import {acceptAddedItems} from './acceptAddedItems';
import {actionsOrderDetail, storeListedOrder} from './orderDetail';
import {
  type Changed,
  findShown,
  loadAfterFailure,
  markFetching,
  reloadChanged,
  sendChange,
  tellFailedChange,
} from './statusChange';

// Changes the status of orders. `ChangeKind` describes a kind of change: its requests, and all else that belongs to it,
// such as the messages for staff.
// - The server may say that it will only apply a change later. Then the response has no changed order.
// - A failure doesn't mean that nothing has changed, since only the response may be lost. So the order is loaded again
//   before staff read that the change has failed.

export type StatusRequest = {
  status: string;
  /** For a cancellation. */
  rejectReason?: string;
  rejectDescription?: string;
};
type Cancellation = {orderId: number; rejectReason: string; rejectDescription: string};

type Mutation<Input> = (input: Input, options?: SdkOptions) => Promise<OrderUpdate | null | undefined>;
/** Calls `send`, which sends the request of a change, and does all else that belongs to the change. */
type ChangeWith = (orderId: number, send: AppThunk<Promise<Changed>>) => AppThunk<Promise<Changed>>;

type ChangeKind<Input> = {
  /** The usual request. The server may only apply the change later. */
  mutation: Mutation<Input>;
  /** The message for staff in that case. */
  sheet: AsyncOrderBottomSheetType;
  /** The request while the feature flag is off. The server applies the change at once. */
  legacyMutation: Mutation<Input>;
  changeWith: ChangeWith;
};

/** For requests whose caller shows the failure. */
const withoutAlert = {showDefaultAlert: false};

const acceptWith: ChangeWith = (orderId, send) => async (dispatch, getState) => {
  const order = await dispatch(send);
  // Move the order to its new list before the reload. Otherwise the rows would move while staff press the next one.
  const isListedAsNew = findOrderInLists(getState().orders, orderId)?.orderStatus === ORDER_STATUS.CREATED;
  if (order && isListedAsNew) dispatch(storeListedOrder(order));
  const reloaded = dispatch(reloadChanged(order));
  // The ticket needs the order as it is now.
  if (isFeatureFlagEnabled('dpq.omx-app.fix-manual-accept-not-print-qr.allowed-version'))
    await settleOrTimeOut(reloaded);
  return order;
};

const acceptance: ChangeKind<{id: number}> = {
  mutation: async (input, options) =>
    (await getGraphqlSdk().orderStatusMarkInProgressV2({in: input}, options)).orderStatusMarkInProgressV2,
  sheet: AsyncOrderBottomSheetType.IN_PROGRESS,
  legacyMutation: async (input, options) =>
    (await getGraphqlSdk().orderStatusMarkInProgress({in: input}, options)).orderStatusMarkInProgress,
  changeWith: acceptWith,
};

const tellNotReady =
  (failure: unknown, order: AnyOrder | undefined, retry: () => void): AppThunk =>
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

const makeReadyWith: ChangeWith = (orderId, send) => async (dispatch, getState) => {
  const {orders, ui} = getState();
  const before = findShown(getState(), orderId);
  const businessId =
    ui.orderDetailPage.restaurant?.businessInformation.id ?? findOrderInLists(orders, orderId)?.business?.id;
  /** Returns the order if it is ready by now: only the response was lost, or a colleague was faster. */
  const loadIfReady = async () => {
    if (!businessId) return undefined;
    const [order] = await settleOrTimeOut(dispatch(actionsOrderDetail.getOnlineOrderDetailById({orderId, businessId})));
    return order && isCooked(order.orderStatus) ? order : undefined;
  };
  try {
    const order = await dispatch(send);
    dispatch(reloadChanged(order));
    return order;
  } catch (failure) {
    const ready = await loadIfReady();
    // If the food had left before the press, staff have to read that.
    const isRefusedAsLeft = ready && !isServerUnavailable(failure) && hasLeftOrEnded(ready.orderStatus);
    if (ready && !isRefusedAsLeft) return ready;
    const sendAgain = orderStatus.updateStatus(orderId, {status: ORDER_STATUS.READY_TO_PICK_UP});
    // If the retry fails, too, `makeReadyWith` shows the next alert.
    const retry = () =>
      fireAndForget(changeOrderUnlessBusy(orderId, async () => (await loadIfReady()) ?? (await dispatch(sendAgain))));
    dispatch(tellNotReady(failure, before, retry));
    if (!businessId) throw new Error('cannot get businessId', {cause: failure});
    throw failure;
  }
};

const readiness: ChangeKind<{id: number}> = {
  mutation: async input =>
    (await getGraphqlSdk().orderStatusMarkReadyToPickUpV2({in: input}, withoutAlert)).orderStatusMarkReadyToPickUpV2,
  sheet: AsyncOrderBottomSheetType.READY,
  legacyMutation: async input =>
    (await getGraphqlSdk().orderStatusMarkReadyToPickUp({in: input}, withoutAlert)).orderStatusMarkReadyToPickUp,
  changeWith: makeReadyWith,
};

const finishWith: ChangeWith = (orderId, send) => async (dispatch, getState) => {
  const before = findShown(getState(), orderId);
  const [order = null, failure] = await execPromise(dispatch(send));
  if (failure) {
    const now = await dispatch(loadAfterFailure(before));
    dispatch(tellFailedChange({attempt: 'finish', failure, before, now, isOver: hasEnded}));
    throw failure;
  }
  dispatch(reloadChanged(order));
  return order;
};

const completion: ChangeKind<{id: number}> = {
  mutation: async input =>
    (await getGraphqlSdk().orderStatusMarkFinishV2({in: input}, withoutAlert)).orderStatusMarkFinishV2,
  sheet: AsyncOrderBottomSheetType.COMPLETED,
  legacyMutation: async input =>
    (await getGraphqlSdk().orderStatusMarkFinish({in: input}, withoutAlert)).orderStatusMarkFinish,
  changeWith: finishWith,
};

const cancelWith: ChangeWith = (orderId, send) => async (dispatch, getState) => {
  const before = findShown(getState(), orderId);
  const noteKnown = (isCancellationKnown: boolean) => {
    if (before?.business) note({orderId, businessId: before.business.id}, {isCancellationKnown});
  };
  // Before the request, since the event of the cancellation may come before the response.
  noteKnown(true);
  const [changed = null, failure] = await execPromise(dispatch(send));
  const now = failure ? await dispatch(loadAfterFailure(before)) : undefined;
  // Only the response was lost, or staff repeat a cancellation since a later step has failed.
  const isCancelledAllTheSame = now?.orderStatus === ORDER_STATUS.CANCELED_OWNER;
  if (failure && !isCancelledAllTheSame) {
    // Without a response the order may be cancelled all the same. Staff then need the notice of the cancellation.
    noteKnown(false);
    dispatch(tellFailedChange({attempt: 'cancel', failure, before, now, isOver: hasLeftOrEnded}));
    throw failure;
  }
  dispatch(reloadChanged(changed));
  const order = isCancelledAllTheSame ? now : changed;
  if (order) {
    cancelTickets(orderId);
    // The shop's record has the number of its cancellations. The order stays cancelled if the record can't be loaded.
    const load = () => settleOrTimeOut(dispatch(reloadBusiness(idsOf(order).businessId)));
    await whileFetching(dispatch, eventRestaurant.isFetching, load);
  }
  return order;
};

const cancellation: ChangeKind<{id: number; rejectReason: string; rejectDescription: string}> = {
  mutation: async input =>
    (await getGraphqlSdk().orderStatusMarkCanceledOwnerV2({in: input}, withoutAlert)).orderStatusMarkCanceledOwnerV2,
  sheet: AsyncOrderBottomSheetType.CANCELLED,
  legacyMutation: async input =>
    (await getGraphqlSdk().orderStatusMarkCanceledOwner({in: input}, withoutAlert)).orderStatusMarkCanceledOwner,
  changeWith: cancelWith,
};

const makeChange = <Input extends {id: number}>(kind: ChangeKind<Input>, input: Input, options?: SdkOptions) => {
  const send = sendChange(input.id, () => kind.mutation(input, options), kind.sheet);
  return kind.changeWith(input.id, send);
};
const makeLegacyChange = <Input extends {id: number}>(kind: ChangeKind<Input>, input: Input, options?: SdkOptions) => {
  const send = sendChange(input.id, () => kind.legacyMutation(input, options));
  return kind.changeWith(input.id, send);
};

/** Changes the status over REST: the GraphQL interface has no mutation for these statuses. */
const postStatus =
  (orderId: number, request: StatusRequest): AppThunk<Promise<OrderDetail>> =>
  async (dispatch, getState, {api}) => {
    try {
      const isCloudKitchen = getState().businessType === BUSINESS_TYPE.CLOUD_KITCHEN;
      const response = await (isCloudKitchen
        ? api.updateOrderCKStatus(orderId, request)
        : api.updateOrderStatus(orderId, request));
      const order = read(orderFromRest, response);
      dispatch(eventOrders.updateOrder(order));
      return order;
    } finally {
      dispatch(markFetching(orderId, false));
    }
  };

type Ready = {orderId: number; status: StatusRequest};

/** Unused: `updateStatus` makes these changes. */
const singleChanges = {
  acceptOrder: (id: number, options?: SdkOptions) => makeChange(acceptance, {id}, options),
  legacyAcceptOrder: (id: number, options?: SdkOptions) => makeLegacyChange(acceptance, {id}, options),
  readyToPickUpOrder: ({orderId: id}: Ready) => makeChange(readiness, {id}),
  legacyReadyToPickUpOrder: ({orderId: id}: Ready) => makeLegacyChange(readiness, {id}),
  finishOrder: (id: number) => makeChange(completion, {id}),
  legacyFinishOrder: (id: number) => makeLegacyChange(completion, {id}),
  cancelOrder: ({orderId: id, ...reasons}: Cancellation) => makeChange(cancellation, {id, ...reasons}),
  legacyCancelOrder: ({orderId: id, ...reasons}: Cancellation) => makeLegacyChange(cancellation, {id, ...reasons}),
};

export const orderStatus = {
  /**
   * Resolves without an order if the server will only apply the change later. `options`: only used to accept an order.
   */
  updateStatus:
    (id: number, request: StatusRequest, options?: SdkOptions): AppThunk<Promise<OrderDetail | null | undefined>> =>
    async dispatch => {
      dispatch(markFetching(id, true));
      const change = isFeatureFlagEnabled('dpq.omx-app.async-order-update.allowed-version')
        ? makeChange
        : makeLegacyChange;
      const {status, rejectReason = '', rejectDescription = ''} = request;
      switch (status) {
        // The order's present status: staff accept what the table has added.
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

  /** Finishes a cloud kitchen's order that is stuck in its status. */
  forceFinishCK:
    (id: number): AppThunk<Promise<void>> =>
    async (dispatch, getState) => {
      const before = findShown(getState(), id);
      dispatch(markFetching(id, true));
      try {
        required((await getGraphqlSdk().forceFinishCKOrder({in: {id}}, withoutAlert)).cloudKitchenOrderForceFinish);
      } catch (failure) {
        showFailureWithTitle(getFailureTitle('finish', before), failure);
        throw failure;
      } finally {
        dispatch(markFetching(id, false));
      }
    },

  /** Asks the server what an edit would do to prices and discounts. The result is in a field of the same name. */
  getEditOrderSummary:
    (input: EditOrderSummaryInput): AppThunk<Promise<EditOrderSummaryQuery['my']>> =>
    async (_dispatch, getState) => {
      const userId = requireUserId(getState(), 'User id not found');
      return (await getGraphqlSdk().editOrderSummary({userId, in: input}, withoutAlert)).my;
    },
  ...singleChanges,
};

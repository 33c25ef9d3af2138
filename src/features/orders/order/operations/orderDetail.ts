import * as v from '@badrap/valita';

import {ORDER_STATUS} from '@/base/constants/orders';
import {execPromise} from '@/base/execPromise';
import {failIfPageChanges} from '@/base/failIfPageChanges';
import {read, withFallback} from '@/base/shape';
import {isFeatureFlagEnabled} from '@/config/flags';
import {currentLocale} from '@/i18n/i18n';
import {getGraphqlSdk} from '@/services/graphql/sdk';
import type {UpdateFoodOrderItemInput} from '@/services/graphql/types.generated';
import {isHiddenByTestMode} from '@/shared/orders/isHiddenByTestMode';
import {keepNumberForLog} from '@/shared/orders/knownOrders';
import {mapOrderDetailToBff} from '@/shared/orders/mapOrderDetailToBff';
import {
  findOrderDetail,
  isOrderUpdatedPartialSuccessResponse,
  type OrderDetail,
  type OrderUpdate,
} from '@/shared/orders/orderRecord';
import type {Business} from '@/store/business';
import {businessSelectors} from '@/store/businessSelectors';
import {requireUserId} from '@/store/requireUserId';
import {selectUserId} from '@/store/selectUserId';
import {required} from '@/store/serverAnswer';
import {ALL_BRANCHES} from '@/store/state/branch';
import type {AppThunk, RootState} from '@/store/types';
import {whileFetching} from '@/store/whileFetching';
import {isCloudKitchenBusiness} from '../cloudKitchen';
import {printIfEdited} from '../editedTickets';
import {loadReadyFields, startLoad} from '../loadsUnderWay';
import {AsyncOrderBottomSheetType, eventAsyncOrder} from '../state/asyncOrder';
import {type EditCheck, eventOrderDetail, type PlatformCancellation} from '../state/orderDetail';
import {eventOrderDetailPage} from '../state/orderDetailPage';
import {eventOrders} from '../state/orders';
import {type EditOrderOrigin, orderGates} from './orderGates';
import {actionsOrderUpdatePending} from './orderUpdatePending';

type Load = {
  orderId: number;
  businessId: number;
  /** For the order's page: makes this order the open one. */
  replaceCurrentState?: boolean;
  /** For loads in the background: the open order shows no spinner. */
  isInBackground?: boolean;
};

/** True if the list has the business. */
export const isBusinessInBusinessType = (businesses: Business[], businessId: number) =>
  businesses.some(({id}) => id === businessId);

/** True if the order lists show orders of this business. */
export function isInOrderLists(state: RootState, businessId: number): boolean {
  return state.branch.id === ALL_BRANCHES
    ? isBusinessInBusinessType(businessSelectors.businessList(state), businessId)
    : state.branch.id === businessId;
}

/** Stores an order from the server in the lists, if they show its business. Also prints what is new to its kitchen. */
export const storeListedOrder =
  (order: OrderDetail): AppThunk =>
  (dispatch, getState) => {
    keepNumberForLog(order);
    printIfEdited(order);
    if (!isInOrderLists(getState(), order.business?.id ?? 0)) return;
    if (!isHiddenByTestMode(getState(), order.id)) dispatch(eventOrders.updateOrder(mapOrderDetailToBff(order)));
    dispatch(actionsOrderUpdatePending.updatePending(order));
  };

/** Returns why the platform has cancelled an order. */
export const getOrderCancelDescription =
  (orderId: number, businessId?: number): AppThunk<Promise<PlatformCancellation>> =>
  async (_dispatch, getState) => {
    const userId = selectUserId(getState());
    if (!userId || !businessId) return Promise.reject('UserId or businessId not found');
    const wanted = {userId, businessId, orderId, locale: currentLocale()};
    const {my} = await getGraphqlSdk().getOrderCompensation(wanted);
    return required(my?.business?.order?.compensation);
  };

/** Loads an order, with the reason if the platform has cancelled it. */
const fetchOrder =
  (
    userId: number,
    {orderId, businessId}: Load,
  ): AppThunk<Promise<{order?: OrderDetail; description?: PlatformCancellation}>> =>
  async dispatch => {
    const order = await findOrderDetail({userId, businessId, orderId});
    // An order that a government campaign has cancelled keeps its own reason.
    if (order?.orderStatus !== ORDER_STATUS.CANCELED_VENDOR || order.governmentCampaign?.cancellationTime)
      return {order};
    const [description] = await execPromise(dispatch(getOrderCancelDescription(orderId, businessId)));
    return description ? {order: {...order, rejectReason: description.reason}, description} : {order};
  };

const isOpen = ({orderDetail}: RootState, orderId: number) => orderDetail.value?.id === orderId;

/** True if the order's page takes the loaded order. The page may have closed meanwhile, or show another order. */
function isForPage(state: RootState, {orderId, replaceCurrentState}: Load): boolean {
  const {awaitedId, isFetching} = state.orderDetail;
  const isAwaited = awaitedId === orderId;
  if (replaceCurrentState) return isAwaited;
  // If the order's page still waits for its own response, it shows the order from this response.
  return isOpen(state, orderId) || (isAwaited && isFetching);
}

type Edit = {orderId: number; businessId: number; data: UpdateFoodOrderItemInput};

const editCheck = v.object({
  editable: v.boolean(),
  reason: withFallback(v.object({enabledDate: v.string(), disabledDate: v.string()}), undefined),
});

/** The caller shows the failure of an edit. */
const withoutAlert = {showDefaultAlert: false};

/** Sends an edit with `save`, and loads the order again. */
const saveEdit =
  (
    {orderId, businessId}: Edit,
    save: () => Promise<OrderUpdate | null | undefined>,
  ): AppThunk<Promise<OrderDetail | null>> =>
  (dispatch, getState) =>
    whileFetching(dispatch, eventOrderDetail.isFetching, async () => {
      const before = getState().orderDetail.value;
      const response = await save();
      if (!response) return null;
      if (isOrderUpdatedPartialSuccessResponse(response)) {
        dispatch(eventAsyncOrder.showBottomSheet(AsyncOrderBottomSheetType.EDITED, before));
        return null;
      }
      if (response.foodOrder) dispatch(actionsOrderUpdatePending.updatePending(response.foodOrder));
      await execPromise(dispatch(actionsOrderDetail.getOnlineOrderDetailById({orderId, businessId})));
      return response.foodOrder ?? null;
    });

/** Loads single orders into the store, and edits them. */
export const actionsOrderDetail = {
  /**
   * Loads an order, and updates it in the lists and on its open page. If a later load of the order was faster, the
   * response is stale, and doesn't replace what is shown. Returns undefined if the server doesn't know the order.
   */
  getOnlineOrderDetailById:
    (wanted: Load): AppThunk<Promise<OrderDetail | undefined>> =>
    async (dispatch, getState) => {
      const userId = requireUserId(getState());
      const {orderId, replaceCurrentState = false, isInBackground = false} = wanted;
      if (replaceCurrentState) dispatch(eventOrderDetail.awaitOrder(orderId));
      else if (isOpen(getState(), orderId) && !isInBackground) dispatch(eventOrderDetail.isFetching(true));

      const load = startLoad(orderId);
      try {
        const {order, description} = await dispatch(fetchOrder(userId, wanted));
        const isStale = !load.finish();
        if (order && !isStale) dispatch(storeListedOrder(order));
        if (isForPage(getState(), wanted)) {
          if (description) dispatch(eventOrderDetail.setCancelDescription(description));
          // A stale response is better than an empty page.
          const isPageEmpty = !isOpen(getState(), orderId);
          if (order && (!isStale || isPageEmpty)) dispatch(eventOrderDetail.setOnlineOrderDetail(order));
          if (!isInBackground) dispatch(eventOrderDetail.isFetching(false));
        }
        return order;
      } catch (failure) {
        load.remove();
        if (!isInBackground && isForPage(getState(), wanted)) dispatch(eventOrderDetail.isFetching(false));
        throw failure;
      }
    },

  /** Resolves with the edited order, or with null if the server will only apply the edit later. */
  editOrderById:
    (edit: Edit): AppThunk<Promise<OrderDetail | null>> =>
    dispatch =>
      dispatch(
        isFeatureFlagEnabled('dpq.omx-app.async-order-update.allowed-version')
          ? actionsOrderDetail.updateFoodOrderItem(edit)
          : actionsOrderDetail.legacyUpdateFoodOrderItem(edit),
      ),

  updateFoodOrderItem: (edit: Edit): AppThunk<Promise<OrderDetail | null>> =>
    saveEdit(
      edit,
      async () => (await getGraphqlSdk().updateFoodOrderItemV2({in: edit.data}, withoutAlert)).updateFoodOrderItemV2,
    ),

  legacyUpdateFoodOrderItem: (edit: Edit): AppThunk<Promise<OrderDetail | null>> =>
    saveEdit(
      edit,
      async () => (await getGraphqlSdk().updateFoodOrderItem({in: edit.data}, withoutAlert)).updateFoodOrderItem,
    ),

  /** Asks the server whether the order may be edited now. Then starts the edit, or tells staff why not. */
  onCheckCanEditOrder:
    ({
      id,
      skipConfirm,
      origin,
    }: {
      id: number;
      skipConfirm?: boolean;
      origin?: EditOrderOrigin;
    }): AppThunk<Promise<EditCheck>> =>
    async (dispatch, getState, {api}) => {
      const {userSettings, ui} = getState();
      const isTest = Boolean(userSettings.value?.testingMode) && !isCloudKitchenBusiness(ui.orderDetailPage.restaurant);
      const check = read(editCheck, await failIfPageChanges(() => api.getOrderEditable(id, isTest)));
      // All that follows is about the open order.
      const open = getState().orderDetail.value;
      if (open?.id !== id) return check;
      // The server may refuse to edit a new order until staff accept it, which they do together with the edit. A
      // refusal with a reason means that the server allows no edits at this time of day.
      const isRefusedAsNew = open.orderStatus === ORDER_STATUS.CREATED && !check.reason;
      if (check.editable || isRefusedAsNew) {
        dispatch(orderGates.onEditOrder({skipConfirm, origin}));
      } else {
        dispatch(eventOrderDetail.setCanEditOrder(check));
        dispatch(eventOrderDetailPage.setOrderDetailPage({visibleCannotEditOrderModal: true}));
      }
      return check;
    },

  /** Returns when the order got this status, in seconds since the epoch. */
  getOrderStatusChangedTime:
    ({
      orderId,
      businessId,
      orderStatus,
    }: {
      orderId: number;
      businessId: number;
      orderStatus: string;
    }): AppThunk<Promise<number | undefined>> =>
    async (_dispatch, getState) => {
      const {my} = await getGraphqlSdk().orderStatusChangedTime({
        userId: requireUserId(getState()),
        businessId,
        orderId,
        newOrderStatus: orderStatus,
      });
      return my?.orderStatusChangedTime?.changedTime ?? undefined;
    },

  /** Updates the open order if the event says that it is ready to pick up. */
  syncOrderDetail:
    (
      orderId: number | string | undefined,
      orderStatus: string,
      businessId: number | string | undefined,
    ): AppThunk<Promise<OrderDetail | undefined>> =>
    async (dispatch, getState) => {
      const selectOpen = () => {
        const order = getState().orderDetail.value;
        return order?.id === Number(orderId) ? order : undefined;
      };
      const open = selectOpen();
      if (!open) return;
      const userId = requireUserId(getState());
      if (!businessId) throw new Error('cannot get business id');
      const {READY_TO_PICK_UP} = ORDER_STATUS;
      if (orderStatus !== READY_TO_PICK_UP || open.orderStatus === READY_TO_PICK_UP) return;

      const ready = await loadReadyFields({userId, orderId: open.id, businessId: Number(businessId)});
      const current = selectOpen();
      if (!ready || !current) return;
      const order = {...current, ...ready};
      dispatch(eventOrderDetail.setOnlineOrderDetail(order));
      return order;
    },
};

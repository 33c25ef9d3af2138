import * as v from '@badrap/valita';

import {ORDER_STATUS} from '@/base/constants/orders';
import {execPromise} from '@/base/execPromise';
import {failIfPageChanges} from '@/base/failIfPageChanges';
import {orElse, read} from '@/base/shape';
import {isFeatureFlagEnabled} from '@/config/flags';
import {currentLocale} from '@/i18n/i18n';
import {getGraphqlSdk} from '@/services/graphql/sdk';
import type {UpdateFoodOrderItemInput} from '@/services/graphql/types.generated';
import {findOrderInLists} from '@/shared/orders/findOrderInLists';
import {learnNumber} from '@/shared/orders/knownOrders';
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
import {followEdits} from '../editedTickets';
import {loadReadyFields, startLoad} from '../loadsUnderWay';
import {AsyncOrderBottomSheetType, eventAsyncOrder} from '../state/asyncOrder';
import {type Compensation, type EditCheck, eventOrderDetail} from '../state/orderDetail';
import {eventOrderDetailPage} from '../state/orderDetailPage';
import {eventOrders} from '../state/orders';
import {type EditOrderOrigin, orderGates} from './orderGates';
import {actionsOrderUpdatePending} from './orderUpdatePending';

type Load = {
  orderId: number;
  businessId: number;
  /** For the detail screen: makes the order the open one. */
  replaceCurrentState?: boolean;
  /** Nobody waits for it: staff go on with the open order as it is until then. */
  isUnasked?: boolean;
};
type Edit = {orderId: number; businessId: number; data: UpdateFoodOrderItemInput};

const editCheck = v.object({
  editable: v.boolean(),
  reason: orElse(v.object({enabledDate: v.string(), disabledDate: v.string()}), undefined),
});

export const isBusinessInBusinessType = (businesses: Business[], businessId: number) =>
  businesses.some(({id}) => id === businessId);

/** Whether the order lists show orders of this business. */
export function isInOrderLists(state: RootState, businessId: number): boolean {
  return state.branch.id === ALL_BRANCHES
    ? isBusinessInBusinessType(businessSelectors.businessList(state), businessId)
    : state.branch.id === businessId;
}

// Whoever sends an edit tells its failure.
const quietly = {showDefaultAlert: false};

/** Files what came of an edit. The order as the server now has it is loaded anew. */
const saveEdit =
  (
    {orderId, businessId}: Edit,
    save: () => Promise<OrderUpdate | null | undefined>,
  ): AppThunk<Promise<OrderDetail | null>> =>
  (dispatch, getState) =>
    whileFetching(dispatch, eventOrderDetail.isFetching, async () => {
      const edited = getState().orderDetail.value;
      const answer = await save();
      if (!answer) return null;
      if (isOrderUpdatedPartialSuccessResponse(answer)) {
        dispatch(eventAsyncOrder.showBottomSheet(AsyncOrderBottomSheetType.EDITED, edited));
        return null;
      }
      if (answer.foodOrder) dispatch(actionsOrderUpdatePending.updatePending(answer.foodOrder));
      await execPromise(dispatch(actionsOrderDetail.getOnlineOrderDetailById({orderId, businessId})));
      return answer.foodOrder ?? null;
    });

/**
 * Whether the lists take in an order that others tell of. Beginners practise with test orders, which the lists load by
 * themselves: whatever else comes meanwhile is a real one. Kitchens know no such mode.
 */
const isTakenIn = ({userSettings, orders}: RootState, orderId: number) =>
  !userSettings.value?.testingMode || isCloudKitchenBusiness() || findOrderInLists(orders, orderId) !== undefined;

/** Puts an order from the server into the lists, if they show its business. */
export const storeListedOrder =
  (order: OrderDetail): AppThunk =>
  (dispatch, getState) => {
    learnNumber(order);
    followEdits(order);
    if (!isInOrderLists(getState(), order.business?.id ?? 0)) return;
    if (isTakenIn(getState(), order.id)) dispatch(eventOrders.updateOrder(mapOrderDetailToBff(order)));
    dispatch(actionsOrderUpdatePending.updatePending(order));
  };

/** Why the platform cancelled an order. */
export const getOrderCancelDescription =
  (orderId: number, businessId?: number): AppThunk<Promise<Compensation>> =>
  async (_dispatch, getState) => {
    const userId = selectUserId(getState());
    if (!userId || !businessId) return Promise.reject('UserId or businessId not found');
    const wanted = {userId, businessId, orderId, locale: currentLocale()};
    const {my} = await getGraphqlSdk().getOrderCompensation(wanted);
    return required(my?.business?.order?.compensation);
  };

/** The order, with the platform's reason when the platform has cancelled it. */
const fetchOrder =
  (userId: number, {orderId, businessId}: Load): AppThunk<Promise<{order?: OrderDetail; description?: Compensation}>> =>
  async dispatch => {
    const order = await findOrderDetail({userId, businessId, orderId});
    if (order?.orderStatus !== ORDER_STATUS.CANCELED_VENDOR || order.governmentCampaign?.cancellationTime)
      return {order};
    const [description] = await execPromise(dispatch(getOrderCancelDescription(orderId, businessId)));
    return description ? {order: {...order, rejectReason: description.reason}, description} : {order};
  };

/** The open order, and the road by which single orders come from the server into the lists. */
export const actionsOrderDetail = {
  getOnlineOrderDetailById:
    (wanted: Load): AppThunk<Promise<OrderDetail | undefined>> =>
    async (dispatch, getState) => {
      const userId = requireUserId(getState());
      const {orderId, replaceCurrentState = false, isUnasked = false} = wanted;
      const selectOpen = () => getState().orderDetail;
      const isOpen = () => selectOpen().value?.id === orderId;
      const wasOpen = isOpen();
      // By the time of the answer the detail may have closed or opened another order. Whichever answer comes first, a detail
      // that waits for its order shows it.
      const isAwaited = () => selectOpen().awaitedId === orderId;
      const isForDetail = () =>
        replaceCurrentState ? isAwaited() : isOpen() || (isAwaited() && selectOpen().isFetching);

      if (replaceCurrentState) dispatch(eventOrderDetail.awaitOrder(orderId));
      else if (wasOpen && !isUnasked) dispatch(eventOrderDetail.isFetching(true));

      const load = startLoad(orderId);
      try {
        const {order, description} = await dispatch(fetchOrder(userId, wanted));
        const isNewest = load.finish();
        if (order && isNewest) dispatch(storeListedOrder(order));
        if (isForDetail()) {
          if (description) dispatch(eventOrderDetail.setCancelDescription(description));
          if (order && (isNewest || !isOpen())) dispatch(eventOrderDetail.setOnlineOrderDetail(order));
          if (!isUnasked) dispatch(eventOrderDetail.isFetching(false));
        }
        return order;
      } catch (failure) {
        load.leave();
        if (!isUnasked && isForDetail()) dispatch(eventOrderDetail.isFetching(false));
        throw failure;
      }
    },

  /** Resolves with the edited order, or with null when it will only show later. */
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
      async () => (await getGraphqlSdk().updateFoodOrderItemV2({in: edit.data}, quietly)).updateFoodOrderItemV2,
    ),

  legacyUpdateFoodOrderItem: (edit: Edit): AppThunk<Promise<OrderDetail | null>> =>
    saveEdit(
      edit,
      async () => (await getGraphqlSdk().updateFoodOrderItem({in: edit.data}, quietly)).updateFoodOrderItem,
    ),

  /** Asks the server whether the order may be edited now, and goes on to the edit or tells why not. */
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
      const answer = read(editCheck, await failIfPageChanges(() => api.getOrderEditable(id, isTest)));
      // What follows speaks of the open order.
      const open = getState().orderDetail.value;
      if (open?.id !== id) return answer;
      // A new one is accepted with its edit, and may be refused until then. Times without edits hold for all.
      const isOnlyNew = open.orderStatus === ORDER_STATUS.CREATED && !answer.reason;
      if (answer.editable || isOnlyNew) {
        dispatch(orderGates.onEditOrder({skipConfirm, origin}));
      } else {
        dispatch(eventOrderDetail.setCanEditOrder(answer));
        dispatch(eventOrderDetailPage.setOrderDetailPage({visibleCannotEditOrderModal: true}));
      }
      return answer;
    },

  /** When the order took on a status, in seconds. */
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

  /** Brings the open order up to date when an event says that it is ready to pick up. */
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

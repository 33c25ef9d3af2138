import {BUSINESS_TYPE} from '@/base/constants/businesses';
import {ORDER_STATUS} from '@/base/constants/orders';
import {fireAndForget} from '@/base/fireAndForget';
import type {TGenOrderState} from '@/services/graphql/enums';
import {getGraphqlSdk} from '@/services/graphql/sdk';
import type {
  GetOrderCountQuery,
  GetOrderListQuery,
  GetOrderListQueryVariables,
} from '@/services/graphql/types.generated';
import type {BusinessMode} from '@/store/business';
import {businessSelectors} from '@/store/businessSelectors';
import type {ListedOrder} from '@/store/listedOrder';
import {requireUserId} from '@/store/requireUserId';
import type {ResponsePart} from '@/store/responsePart';
import {ALL_BRANCHES} from '@/store/state/branch';
import {eventPopup} from '@/store/state/popup';
import type {AppThunk, RootState} from '@/store/types';
import {mayHaveBeenEdited} from '../editedTickets';
import {loadReadyFields} from '../loadsUnderWay';
import {getOrderListConfig, mapOrderListStateToOrderStatus} from '../orderStates';
import {eventOrders} from '../state/orders';
import {selectOrdersByStatus} from '../useOrderList';
import {actionsOrderDetail} from './orderDetail';

type Page = ResponsePart<GetOrderListQuery, ['my', 'recentOrders']>;
type Counts = ResponsePart<GetOrderCountQuery, ['my', 'orderCount']>;

/** The business for which each list was last loaded, or the app's mode if the list was loaded for all businesses. */
const loadedFor = new Map<TGenOrderState, number | BusinessMode>();

let hasShownCancelPopup = false;

/** The server counts the unread cancelled orders of the last day, so the popup opens the history of the last day. */
const ONE_DAY_MS = 86_400_000;

/** Loads one page of a list. */
async function fetchPage(variables: GetOrderListQueryVariables): Promise<Page | undefined> {
  const {my} = await getGraphqlSdk().getOrderList(variables);
  return my?.recentOrders ?? undefined;
}

const ordersOf = ({data}: Page): ListedOrder[] => data.flatMap(({foodOrder}) => foodOrder ?? []);

// The token for a tab's next page is stored in the list with the tab's name, even if the tab shows another list: the
// tab IN_PROGRESS shows `inProgressWithReadyToPickup`, but its token is in `inProgress`.

const selectToken = (state: RootState, orderState: TGenOrderState) =>
  selectOrdersByStatus(state, mapOrderListStateToOrderStatus(orderState) ?? '')?.cursor;

const storeToken =
  (orderState: TGenOrderState, nextPage?: string | null): AppThunk =>
  dispatch => {
    const tab = mapOrderListStateToOrderStatus(orderState);
    if (tab) dispatch(eventOrders.setCursor({status: tab, cursor: nextPage}));
  };

/**
 * If a list is about to be loaded for another business than before, removes the orders of the previous one at once, and
 * with them the token of their next page.
 */
const removeOtherBusinesses =
  (orderState: TGenOrderState, businessId?: number): AppThunk =>
  (dispatch, getState) => {
    const businessOrMode = businessId || getState().businessType;
    if (loadedFor.get(orderState) === businessOrMode) return;
    const businessIds = businessId ? [businessId] : businessSelectors.businessList(getState()).map(({id}) => id);
    dispatch(eventOrders.keepOrdersOf({status: orderState, businessIds}));
    dispatch(storeToken(orderState, null));
    loadedFor.set(orderState, businessOrMode);
  };

/** True if the shop is a cloud kitchen. Without a shop, the app's mode counts. */
export function isCloudKitchen(state: RootState, businessId?: number): boolean {
  if (!businessId) return state.businessType === BUSINESS_TYPE.CLOUD_KITCHEN;
  const business = businessSelectors.allBusinessList(state).find(({id}) => id === businessId);
  return business?.businessInformation.uiMode === BUSINESS_TYPE.CLOUD_KITCHEN;
}

const loadCounts =
  (
    businessIds: number[],
    setCount: typeof eventOrders.setCountAll | typeof eventOrders.setCount,
  ): AppThunk<Promise<Counts | undefined>> =>
  async (dispatch, getState) => {
    const userId = requireUserId(getState());
    const {my} = await getGraphqlSdk().getOrderCount({userId, businessIds});
    const counts = my?.orderCount;
    if (!counts) return;
    dispatch(setCount({status: 'CREATED', value: counts.CREATED}));
    dispatch(setCount({status: 'CANCELED', value: counts.CANCELED}));
    dispatch(orderLists.showCancelPopup(counts.CANCELED, businessIds));
    return counts;
  };

/**
 * Loads a listed order if it may have been edited: only its details tell whether the edit is paid, and what to cook.
 */
const loadIfEdited =
  (order: ListedOrder): AppThunk =>
  (dispatch, getState) => {
    const {id: orderId, business} = order;
    if (!business || !mayHaveBeenEdited(getState(), order)) return;
    fireAndForget(
      dispatch(actionsOrderDetail.getOnlineOrderDetailById({orderId, businessId: business.id, isInBackground: true})),
    );
  };

/** Loads the order lists and their next pages, and updates the lists after events. */
export const orderLists = {
  reset: (): AppThunk => dispatch => {
    dispatch(eventOrders.resetOrders());
  },

  /**
   * Loads a list again from its first page. `businessId`: all businesses by default. `length`: loads further pages
   * until the list has at least so many orders.
   */
  getOrderList:
    (orderState: TGenOrderState, businessId?: number, length = 0): AppThunk<Promise<ListedOrder[] | undefined>> =>
    async (dispatch, getState) => {
      const userId = requireUserId(getState());
      if (!orderState) throw new Error('invalid order status');
      dispatch(removeOtherBusinesses(orderState, businessId));
      const wanted = {
        isCloudKitchen: isCloudKitchen(getState(), businessId),
        orderState,
        daysAgo: getOrderListConfig(orderState)?.days,
        businessId: businessId || undefined,
      };
      const selectList = () => selectOrdersByStatus(getState(), orderState);
      dispatch(eventOrders.isFetching({status: orderState, isFetching: true}));
      /** The number of this load: each list numbers its loads. */
      const load = selectList()?.newestLoad;
      const orders: ListedOrder[] = [];
      let page: Page | undefined;
      try {
        page = await fetchPage({userId, in: wanted});
        while (page) {
          orders.push(...ordersOf(page));
          if (!page.nextPage || orders.length >= length) break;
          page = await fetchPage({userId, in: {...wanted, pageToken: page.nextPage}});
        }
      } finally {
        if (selectList()?.newestLoad === load)
          dispatch(eventOrders.isFetching({status: orderState, isFetching: false}));
      }
      if (!page) return;
      dispatch(eventOrders.setOrders({status: orderState, orders, load}));
      // Store the token only if the list has taken the orders of this load. If a later load was faster, this response
      // is stale, and the token of the later load stays.
      if (selectList()?.oldestValidLoad === load) dispatch(storeToken(orderState, page.nextPage));
      // With `updatePending`, the list itself tells that the edit isn't paid yet. The kitchen then cooks as before.
      for (const order of orders) if (!order.updatePending) dispatch(loadIfEdited(order));
      return orders;
    },

  /** Appends the page that the token stands for. `businessId` may be `ALL_BRANCHES`. */
  loadMore:
    (
      orderState: TGenOrderState,
      businessId: number = ALL_BRANCHES,
      pageToken?: string | null,
    ): AppThunk<Promise<void>> =>
    async (dispatch, getState) => {
      const userId = requireUserId(getState(), 'User id not found');
      if (!orderState) throw new Error('invalid order status');
      if (!pageToken) return;
      const branchId = businessId === ALL_BRANCHES ? undefined : businessId;
      const page = await fetchPage({
        userId,
        in: {
          isCloudKitchen: isCloudKitchen(getState(), branchId),
          orderState,
          businessId: branchId,
          pageToken,
          daysAgo: getOrderListConfig(orderState)?.days,
        },
      });
      // Drop the page if the list was loaded again meanwhile, or has this page already.
      if (!page || selectToken(getState(), orderState) !== pageToken) return;
      dispatch(eventOrders.appendOrders({status: orderState, orders: ordersOf(page)}));
      dispatch(storeToken(orderState, page.nextPage));
    },

  /** Loads the numbers of new and cancelled orders, for all businesses of the app's mode. */
  updateCount: (): AppThunk<Promise<Counts | undefined>> => async (dispatch, getState) => {
    const isKitchenMode = isCloudKitchen(getState());
    const businesses = businessSelectors
      .allBusinessList(getState())
      .filter(
        ({businessInformation}) => (businessInformation.uiMode === BUSINESS_TYPE.CLOUD_KITCHEN) === isKitchenMode,
      );
    return dispatch(
      loadCounts(
        businesses.map(({id}) => id),
        eventOrders.setCountAll,
      ),
    );
  },

  updateCountWithId: (businessId: number): AppThunk<Promise<Counts | undefined>> =>
    loadCounts([businessId], eventOrders.setCount),

  /** Shows the popup about cancelled orders, once until the app restarts. */
  showCancelPopup:
    (count: number, businessIds: number[]): AppThunk =>
    dispatch => {
      if (count <= 0 || hasShownCancelPopup) return;
      hasShownCancelPopup = true;
      dispatch(eventPopup.tellCancelledOrders({count, businessIds, since: Date.now() - ONE_DAY_MS}));
    },

  /** Marks the order as read, here and on the server. */
  read:
    (orderId: number): AppThunk<Promise<void>> =>
    async dispatch => {
      dispatch(eventOrders.readOrder(orderId));
      await getGraphqlSdk().orderMarkAsRead({in: {id: orderId}}, {showDefaultAlert: false});
    },

  /**
   * Updates the lists if `orderStatus` is `READY_TO_PICK_UP`. Without `order`, takes the order from the lists, and only
   * loads the fields that change when an order becomes ready. If no list has the order, nothing is loaded.
   */
  syncOrders:
    (
      orderId: number | string,
      orderStatus: string,
      businessId: number | string | undefined,
      order?: ListedOrder,
    ): AppThunk<Promise<ListedOrder | undefined>> =>
    async (dispatch, getState) => {
      const userId = requireUserId(getState());
      if (!businessId) throw new Error('cannot get business id');
      if (orderStatus !== ORDER_STATUS.READY_TO_PICK_UP) return order;
      if (order) {
        dispatch(eventOrders.updateOrder(order));
        return order;
      }
      // The tab loads and shows `inProgressWithReadyToPickup`. The list `inProgress` only gets orders from events.
      const selectListed = () => {
        const {inProgress, inProgressWithReadyToPickup} = getState().orders;
        const isWanted = ({id}: ListedOrder) => id === Number(orderId);
        return inProgress.items.find(isWanted) ?? inProgressWithReadyToPickup.items.find(isWanted);
      };
      const listed = selectListed();
      if (!listed || listed.orderStatus === orderStatus) return;
      const ready = await loadReadyFields({userId, orderId: listed.id, businessId: Number(businessId)});
      const current = selectListed();
      if (!ready || !current) return;
      const changed = {...current, ...ready};
      dispatch(eventOrders.updateOrder(changed));
      return changed;
    },

  /** Removes the order from all lists. */
  removeOrderById:
    (orderId?: number): AppThunk =>
    dispatch => {
      if (orderId) dispatch(eventOrders.cancelOrder({orderId}));
    },

  /** `orderStatus`: the order's new status. Removes the order from lists that still show an earlier status. */
  removeOrderFromListById:
    ({orderId, orderStatus}: {orderId?: number; orderStatus?: string}): AppThunk =>
    dispatch => {
      if (orderId && orderStatus) dispatch(eventOrders.removeOrderFromListById({orderId, status: orderStatus}));
    },
};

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
import type {AnswerPart} from '@/store/answerPart';
import type {BusinessMode} from '@/store/business';
import {businessSelectors} from '@/store/businessSelectors';
import type {ListedOrder} from '@/store/listedOrder';
import {requireUserId} from '@/store/requireUserId';
import {ALL_BRANCHES} from '@/store/state/branch';
import {eventPopup} from '@/store/state/popup';
import type {AppThunk, RootState} from '@/store/types';
import {mayHaveChanged} from '../editedTickets';
import {loadReadyFields} from '../loadsUnderWay';
import {getOrderListConfig, mapOrderListStateToOrderStatus} from '../orderStates';
import {eventOrders} from '../state/orders';
import {selectOrdersByStatus} from '../useOrderList';
import {actionsOrderDetail} from './orderDetail';

type Page = AnswerPart<GetOrderListQuery, ['my', 'recentOrders']>;
type Counts = AnswerPart<GetOrderCountQuery, ['my', 'orderCount']>;

/** For what each list was last asked: a business, or all of a mode. */
const askedFor = new Map<TGenOrderState, number | BusinessMode>();

let hasShownCancelPopup = false;

/** So long the server counts a cancelled order that nobody has read. */
const A_DAY = 86_400_000;

export async function getOrderList(variables: GetOrderListQueryVariables): Promise<Page | undefined> {
  const {my} = await getGraphqlSdk().getOrderList(variables);
  return my?.recentOrders ?? undefined;
}

const ordersOf = ({data}: Page): ListedOrder[] => data.flatMap(({foodOrder}) => foodOrder ?? []);

// The token lies in the list that the tab is named after, which needn't be the one that was loaded.

const selectToken = (state: RootState, orderState: TGenOrderState) =>
  selectOrdersByStatus(state, mapOrderListStateToOrderStatus(orderState) ?? '')?.cursor;

const keepToken =
  (orderState: TGenOrderState, nextPage?: string | null): AppThunk =>
  dispatch => {
    const tab = mapOrderListStateToOrderStatus(orderState);
    if (tab) dispatch(eventOrders.setCursor({status: tab, cursor: nextPage}));
  };

/** Whether the orders of the shop are a kitchen's; of none, whether those of the app's mode are. */
export function isCloudKitchen(state: RootState, businessId?: number): boolean {
  if (!businessId) return state.businessType === BUSINESS_TYPE.CLOUD_KITCHEN;
  const business = businessSelectors.allBusinessList(state).find(({id}) => id === businessId);
  return business?.businessInformation.uiMode === BUSINESS_TYPE.CLOUD_KITCHEN;
}

const loadCounts =
  (
    businessIds: number[],
    store: typeof eventOrders.setCountAll | typeof eventOrders.setCount,
  ): AppThunk<Promise<Counts | undefined>> =>
  async (dispatch, getState) => {
    const userId = requireUserId(getState());
    const {my} = await getGraphqlSdk().getOrderCount({userId, businessIds});
    const counts = my?.orderCount;
    if (!counts) return;
    dispatch(store({status: 'CREATED', value: counts.CREATED}));
    dispatch(store({status: 'CANCELED', value: counts.CANCELED}));
    dispatch(orderLists.showCancelPopup(counts.CANCELED, businessIds));
    return counts;
  };

/** For an order without an open edit. If there was one, only its details say how the payment went, and what to cook. */
const followEdit =
  (order: ListedOrder): AppThunk =>
  (dispatch, getState) => {
    const {id: orderId, business} = order;
    if (!business || !mayHaveChanged(getState(), order)) return;
    fireAndForget(
      dispatch(actionsOrderDetail.getOnlineOrderDetailById({orderId, businessId: business.id, isUnasked: true})),
    );
  };

/** Loads and pages the lists of the inbox, and keeps them in step with the order events. */
export const orderLists = {
  reset: (): AppThunk => dispatch => {
    dispatch(eventOrders.resetOrders());
  },

  /**
   * Loads the first page of a list, and so many further ones that it doesn't become shorter than `length`. Without a
   * business for all of them.
   */
  getOrderList:
    (orderState: TGenOrderState, businessId?: number, length = 0): AppThunk<Promise<ListedOrder[] | undefined>> =>
    async (dispatch, getState) => {
      const userId = requireUserId(getState());
      if (!orderState) throw new Error('invalid order status');
      const asked = businessId || getState().businessType;
      if (askedFor.get(orderState) !== asked) {
        // Neither may the orders of another business stand under this one's name, nor its token continue them.
        const businessIds = businessId ? [businessId] : businessSelectors.businessList(getState()).map(({id}) => id);
        dispatch(eventOrders.keepOrdersOf({status: orderState, businessIds}));
        dispatch(keepToken(orderState, null));
      }
      askedFor.set(orderState, asked);
      const wanted = {
        isCloudKitchen: isCloudKitchen(getState(), businessId),
        orderState,
        daysAgo: getOrderListConfig(orderState)?.days,
        businessId: businessId || undefined,
      };
      const selectList = () => selectOrdersByStatus(getState(), orderState);
      dispatch(eventOrders.isFetching({status: orderState, isFetching: true}));
      const load = selectList()?.begun;
      const orders: ListedOrder[] = [];
      let page: Page | undefined;
      try {
        page = await getOrderList({userId, in: wanted});
        while (page) {
          orders.push(...ordersOf(page));
          if (!page.nextPage || orders.length >= length) break;
          page = await getOrderList({userId, in: {...wanted, pageToken: page.nextPage}});
        }
      } finally {
        if (selectList()?.begun === load) dispatch(eventOrders.isFetching({status: orderState, isFetching: false}));
      }
      if (!page) return;
      dispatch(eventOrders.setOrders({status: orderState, orders, load}));
      // A load that began later may have brought newer ones.
      if (selectList()?.answered === load) dispatch(keepToken(orderState, page.nextPage));
      for (const order of orders) if (!order.updatePending) dispatch(followEdit(order));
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
      const page = await getOrderList({
        userId,
        in: {
          isCloudKitchen: isCloudKitchen(getState()),
          orderState,
          businessId: businessId === ALL_BRANCHES ? undefined : businessId,
          pageToken,
          daysAgo: getOrderListConfig(orderState)?.days,
        },
      });
      // The list may have begun anew, or have this page already.
      if (!page || selectToken(getState(), orderState) !== pageToken) return;
      dispatch(eventOrders.appendOrders({status: orderState, orders: ordersOf(page)}));
      dispatch(keepToken(orderState, page.nextPage));
    },

  /** Counts new and cancelled orders of all businesses of the app's mode. */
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

  /** Tells of cancelled orders, once in the life of the app. */
  showCancelPopup:
    (count: number, businessIds: number[]): AppThunk =>
    dispatch => {
      if (count <= 0 || hasShownCancelPopup) return;
      hasShownCancelPopup = true;
      dispatch(eventPopup.tellCancelled({count, businessIds, since: Date.now() - A_DAY}));
    },

  read:
    (orderId: number): AppThunk<Promise<void>> =>
    async dispatch => {
      dispatch(eventOrders.readOrder(orderId));
      await getGraphqlSdk().orderMarkAsRead({in: {id: orderId}}, {showDefaultAlert: false});
    },

  /** Brings a listed order up to date when an event says that it is ready to pick up. `order`: when it is known already. */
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
      // Two lists can hold the order. `inProgress` has only what events have brought, the other is the tab's own.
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

  removeOrderById:
    (orderId?: number): AppThunk =>
    dispatch => {
      if (orderId) dispatch(eventOrders.cancelOrder({orderId}));
    },

  /** Takes the order out of the lists whose copy has another status. */
  removeOrderFromListById:
    ({orderId, orderStatus}: {orderId?: number; orderStatus?: string}): AppThunk =>
    dispatch => {
      if (orderId && orderStatus) dispatch(eventOrders.removeOrderFromListById({orderId, status: orderStatus}));
    },
};

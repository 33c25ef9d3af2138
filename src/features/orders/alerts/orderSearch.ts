import {BUSINESS_TYPE} from '@/base/constants/businesses';
import {loadAllPages} from '@/base/pagedLists';
import {findUserBusiness} from '@/features/orders/order/businessOfOrder';
import {getOrderListConfig} from '@/features/orders/order/orderStates';
import type {TGenOrderState} from '@/services/graphql/enums';
import {getGraphqlSdk} from '@/services/graphql/sdk';
import type {OrderDetail} from '@/shared/orders/orderRecord';
import {businessSelectors} from '@/store/businessSelectors';
import {getStore} from '@/store/current';
import {ensureShopsLoaded} from '@/store/ensureShopsLoaded';
import type {ListedOrder} from '@/store/listedOrder';
import {requireUserId} from '@/store/requireUserId';
import {type OrderEvent, readAutoAcceptType} from './orderEvent';

// What the searches for new and for accepted orders share: see `missedOrders.ts`.

/** Orders older than this are cooked, or nobody waits for them any more. */
export const LONG_AGO_MS = 3 * 60 * 60_000;

/** Loads all orders in this state, of all shops that the user may manage. */
export async function loadAllOrders(orderState: TGenOrderState): Promise<ListedOrder[]> {
  await ensureShopsLoaded();
  const state = getStore().getState();
  const userId = requireUserId(state);
  const businesses = businessSelectors.allBusinessList(state);
  // The server lists the orders of cloud kitchens apart from all others.
  const modes = new Set(businesses.map(({businessInformation: {uiMode}}) => uiMode === BUSINESS_TYPE.CLOUD_KITCHEN));
  const orders: ListedOrder[] = [];
  for (const isCloudKitchen of modes) {
    const listed = await loadAllPages(async pageToken => {
      const wanted = {isCloudKitchen, orderState, daysAgo: getOrderListConfig(orderState)?.days, pageToken};
      const {my} = await getGraphqlSdk().getOrderList({userId, in: wanted});
      const {data = [], nextPage} = my?.recentOrders ?? {};
      return {data: data.flatMap(({foodOrder}) => foodOrder ?? []), nextPage};
    });
    orders.push(...listed);
  }
  return orders;
}

/** Returns the event that would have told of the listed order. */
export function toOrderEvent({id, business, customerType, orderStatus}: ListedOrder): OrderEvent {
  const businessId = business?.id ?? 0;
  const {autoAccept, autoAcceptType} = findUserBusiness(businessId)?.businessSetting ?? {};
  return {
    orderId: id,
    businessId,
    messageId: '',
    status: orderStatus,
    customerType,
    acceptedBy: readAutoAcceptType(autoAccept ? autoAcceptType : null),
    isCampaignConfirmed: false,
    road: 'look',
  };
}

/**
 * Corrects who accepts the order, once its details are loaded: `toOrderEvent` goes by the shop's present setting, which
 * may have changed since the order came.
 */
export const withSettingOfOrder = (event: OrderEvent, {options}: OrderDetail): OrderEvent => ({
  ...event,
  acceptedBy: readAutoAcceptType(options?.autoAcceptType),
});

/** The server lists only test orders while the account is in test mode. */
export const isTestMode = () => Boolean(getStore().getState().userSettings.value?.testingMode);

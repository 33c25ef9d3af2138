import * as v from '@badrap/valita';

import {number} from '@/base/shape';
import {getGraphqlSdk} from '@/services/graphql/sdk';
import type {
  GetOnlineOrderDetailByIdQueryVariables,
  GetReadyToPickupOnlineOrderDetailByIdQuery,
  OnlineOrderDetailFieldsFragment,
} from '@/services/graphql/types.generated';
import type {ListedOrder} from '@/store/listedOrder';
import type {ResponsePart} from '@/store/responsePart';

import {fillMissingLists} from './fillMissingLists';

/** An order with all fields, as the order's page shows it. The lists hold shorter records (`ListedOrder`). */
export type OrderDetail = OnlineOrderDetailFieldsFragment;
export type AnyOrder = OrderDetail | ListedOrder;

export const idsOf = ({id, business, restaurantId}: OrderDetail) => ({
  orderId: id,
  businessId: business?.id ?? restaurantId,
});

/** The ids of the order, its business and the user. */
type OrderQuery = GetOnlineOrderDetailByIdQueryVariables;

/** The fields that change when an order becomes ready to pick up. */
export type ReadyToPickupFields = ResponsePart<
  GetReadyToPickupOnlineOrderDetailByIdQuery,
  ['my', 'business', 'order', 'onlineOrderDetail', 'foodOrder']
>;

function failIfMissing<Order>(order: Order | null | undefined, {orderId}: OrderQuery): Order {
  if (!order) throw new Error(`no order detail with given id ${orderId}`);
  return order;
}

/** Loads the order. Returns undefined if the server doesn't know it. */
export async function findOrderDetail(query: OrderQuery): Promise<OrderDetail | undefined> {
  const {my} = await getGraphqlSdk().getOnlineOrderDetailById(query);
  const order = my?.business?.order?.onlineOrderDetail?.foodOrder;
  return order ? fillMissingLists(order) : undefined;
}

/** Loads the order. Fails if the server doesn't know it. */
export const getOrderDetail = async (query: OrderQuery): Promise<OrderDetail> =>
  failIfMissing(await findOrderDetail(query), query);

/** Loads only the fields that change when the order becomes ready to pick up. */
export async function getReadyToPickupOrderDetail(query: OrderQuery): Promise<ReadyToPickupFields> {
  const {my} = await getGraphqlSdk().getReadyToPickupOnlineOrderDetailById(query);
  return failIfMissing(my?.business?.order?.onlineOrderDetail?.foodOrder, query);
}

/** The response to a change of an order: the order, or a message if the server will make the change later. */
export type OrderUpdate = {foodOrder?: OrderDetail | null; message?: string | null};

/** True if the server will make the change later. The message itself is never shown, and may be empty. */
export const isOrderUpdatedPartialSuccessResponse = (response: OrderUpdate) => 'message' in response;

const identified = v.object({id: number(), orderStatus: v.string()}).rest(v.unknown());

/** The schema of an order in a REST response. Such an order has the same fields as one from GraphQL. */
export const orderFromRest = v
  .unknown()
  .assert<OrderDetail>(response => identified.try(response).ok, 'Not an order')
  .map(fillMissingLists);

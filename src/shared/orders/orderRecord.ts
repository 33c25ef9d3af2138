import * as v from '@badrap/valita';

import {number} from '@/base/shape';
import {getGraphqlSdk} from '@/services/graphql/sdk';
import type {
  GetOnlineOrderDetailByIdQueryVariables,
  GetReadyToPickupOnlineOrderDetailByIdQuery,
  OnlineOrderDetailFieldsFragment,
} from '@/services/graphql/types.generated';
import type {AnswerPart} from '@/store/answerPart';

import {fillMissingLists} from './fillMissingLists';

/** An order with all that the server tells of it. */
export type OrderDetail = OnlineOrderDetailFieldsFragment;

/** What asks the server for the order again. */
export const idsOf = ({id, business, restaurantId}: OrderDetail) => ({
  orderId: id,
  businessId: business?.id ?? restaurantId,
});

/** Which order to load, and who asks. */
type Wanted = GetOnlineOrderDetailByIdQueryVariables;

/** What changes in an order when it becomes ready to pick up. */
export type ReadyToPickupFields = AnswerPart<
  GetReadyToPickupOnlineOrderDetailByIdQuery,
  ['my', 'business', 'order', 'onlineOrderDetail', 'foodOrder']
>;

function found<Order>(order: Order | null | undefined, {orderId}: Wanted): Order {
  if (!order) throw new Error(`no order detail with given id ${orderId}`);
  return order;
}

/** The order, or nothing when the server doesn't know it. */
export async function findOrderDetail(wanted: Wanted): Promise<OrderDetail | undefined> {
  const {my} = await getGraphqlSdk().getOnlineOrderDetailById(wanted);
  const order = my?.business?.order?.onlineOrderDetail?.foodOrder;
  return order ? fillMissingLists(order) : undefined;
}

export const getOrderDetail = async (wanted: Wanted): Promise<OrderDetail> =>
  found(await findOrderDetail(wanted), wanted);

/** Spares a ready-to-pick-up event the load of the whole order. */
export async function getReadyToPickupOrderDetail(wanted: Wanted): Promise<ReadyToPickupFields> {
  const {my} = await getGraphqlSdk().getReadyToPickupOnlineOrderDetailById(wanted);
  return found(my?.business?.order?.onlineOrderDetail?.foodOrder, wanted);
}

/** What a change of an order is answered with: the order, or a message that it will show later. */
export type OrderUpdate = {foodOrder?: OrderDetail | null; message?: string | null};

/** The message counts by being there: it may be empty, and is never shown. */
export const isOrderUpdatedPartialSuccessResponse = (answer: OrderUpdate) => 'message' in answer;

const identified = v.object({id: number(), orderStatus: v.string()}).rest(v.unknown());

/** An order as the REST interface answers it, with the same fields. */
export const restOrder = v
  .unknown()
  .assert<OrderDetail>(answer => identified.try(answer).ok, 'Not an order')
  .map(fillMissingLists);

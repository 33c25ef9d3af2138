import {readCancellation, sendOff} from '../../world/orders';
import {orderFor} from '../access';
import {Refusal, type RestAnswers, type RestRequest} from '../types';
import {pastOrders, statistics} from './lists';
import {orderRecord} from './record';

const HOUR = 3_600_000;

/** Returns the order in the request's path. */
const requestedOrder = (request: RestRequest) => orderFor(request, Number(request.params.orderId));

/** DELIVERING is the only status that the app sets by REST. */
function changeStatus(request: RestRequest) {
  const {body, world} = request;
  const {id} = requestedOrder(request);
  if (body.status !== 'DELIVERING') {
    throw new Refusal(400, `Order ${id} can't become ${String(body.status)} this way`);
  }
  return orderRecord(world, sendOff(world, id));
}

const HISTORY_PAGE = 20;

/**
 * The query has `date` twice: the first and the last day, each like "2026/01/31". `endDate` is the beginning of the
 * last day.
 */
function historyFilter({searchParams}: RestRequest, isCloudKitchen: boolean) {
  const [startDate = 0, endDate = 0] = searchParams.getAll('date').map(day => new Date(day).getTime());
  return {startDate, endDate, businessId: Number(searchParams.get('businessId')) || null, isCloudKitchen};
}

/** A page of the order history. Filters with several values repeat their key in the query. */
function pastDays(request: RestRequest, path: string, isCloudKitchen: boolean) {
  const {searchParams, world} = request;
  const {endDate, ...range} = historyFilter(request, isCloudKitchen);
  const orders = pastOrders(request, {
    ...range,
    endDate: endDate + 24 * HOUR - 1,
    orderStates: searchParams.getAll('orderStatus'),
    customerTypes: searchParams.getAll('customerType'),
  });
  const from = Number(searchParams.get('from'));
  const following = new URLSearchParams(searchParams);
  following.set('from', String(from + HISTORY_PAGE));
  return {
    orders: orders.slice(from, from + HISTORY_PAGE).map(order => orderRecord(world, order)),
    next: orders.length > from + HISTORY_PAGE ? `${path}?${following}` : null,
  };
}

/** Cloud kitchens have their own path for these requests. */
const ordersAt = (path: string, isCloudKitchen: boolean): RestAnswers => ({
  [`GET ${path}/history/list`]: request => pastDays(request, `${path}/history/list`, isCloudKitchen),
  [`GET ${path}/history/statistics`]: request => statistics(request, historyFilter(request, isCloudKitchen)),
  [`POST ${path}/:orderId/read-cancelled`]: request =>
    orderRecord(request.world, readCancellation(request.world, requestedOrder(request).id)),
  [`POST ${path}/:orderId/status`]: changeStatus,
});

const answers: RestAnswers = {
  ...ordersAt('bff-proxy/orders', false),
  ...ordersAt('bff-proxy/cloud-kitchen/orders', true),
  'GET orders/:orderId/editable': request => {
    const order = requestedOrder(request);
    if (order.unpaidEdit !== 'WAITING' && !order.isEditClosed) {
      return {editable: true};
    }
    const [disabledDate, enabledDate] = [order.updatedTime, order.updatedTime + HOUR].map(time =>
      new Date(time).toISOString(),
    );
    return {editable: false, reason: {disabledDate, enabledDate}};
  },
};

export default answers;

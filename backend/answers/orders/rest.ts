import {findOrder, sendOff} from '../../world/orders';
import {businessFor} from '../access';
import {Refusal, type RestAnswers, type RestRequest} from '../types';
import {pastOrders} from './lists';
import {orderRecord} from './record';

const HOUR = 3_600_000;

/** The status changes that have no mutation. */
function changeStatus(request: RestRequest) {
  const {params, body, world} = request;
  const id = Number(params.orderId);
  businessFor(request, findOrder(world, id).businessId);
  if (body.status !== 'DELIVERING') {
    throw new Refusal(400, `Order ${id} can't become ${String(body.status)} this way`);
  }
  return orderRecord(world, sendOff(world, id));
}

const HISTORY_PAGE = 20;

/** Days come as "2026/01/31", filters as one pair for each value. */
function pastDays(request: RestRequest) {
  const {searchParams, world} = request;
  const [startDate = 0, lastDay = 0] = searchParams.getAll('date').map(day => new Date(day).getTime());
  const orders = pastOrders(request, {
    startDate,
    endDate: lastDay + 24 * HOUR - 1,
    orderStates: searchParams.getAll('orderStatus'),
    customerTypes: searchParams.getAll('customerType'),
    businessId: Number(searchParams.get('businessId')) || null,
  });
  const from = Number(searchParams.get('from'));
  const following = new URLSearchParams(searchParams);
  following.set('from', String(from + HISTORY_PAGE));
  return {
    orders: orders.slice(from, from + HISTORY_PAGE).map(order => orderRecord(world, order)),
    next: orders.length > from + HISTORY_PAGE ? `bff-proxy/orders/history/list?${following}` : null,
  };
}

const answers: RestAnswers = {
  'GET bff-proxy/orders/history/list': pastDays,
  'GET orders/:orderId/editable': request => {
    const order = findOrder(request.world, Number(request.params.orderId));
    businessFor(request, order.businessId);
    if (!order.unpaidEdit && !order.isEditClosed) {
      return {editable: true};
    }
    const [disabledDate, enabledDate] = [order.updatedTime, order.updatedTime + HOUR].map(time =>
      new Date(time).toISOString(),
    );
    return {editable: false, reason: {disabledDate, enabledDate}};
  },
  'POST bff-proxy/orders/:orderId/status': changeStatus,
  'POST bff-proxy/cloud-kitchen/orders/:orderId/status': changeStatus,
};

export default answers;

import {findOrder, sendOff} from '../../world/orders';
import {businessFor} from '../access';
import {Refusal, type RestAnswers, type RestRequest} from '../types';
import {orderRecord} from './record';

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

const answers: RestAnswers = {
  'GET orders/:orderId/editable': request => {
    const order = findOrder(request.world, Number(request.params.orderId));
    businessFor(request, order.businessId);
    return {editable: !order.unpaidEdit};
  },
  'POST bff-proxy/orders/:orderId/status': changeStatus,
  'POST bff-proxy/cloud-kitchen/orders/:orderId/status': changeStatus,
};

export default answers;

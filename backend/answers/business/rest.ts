/*
 * Serves the REST requests for a shop's profile, settings, square photo and sales report. Handlers
 * find the shop with `businessFor` and change the stored object in place, with the same
 * `changeInformation` and `given` as the GraphQL mutations. So both interfaces read and write the
 * same state.
 */
import {total} from '../../world/orders';
import {sentPicture} from '../../world/picture';
import {businessFor} from '../access';
import {pastOrders} from '../orders/lists';
import type {RestAnswers, RestRequest} from '../types';
import {changeInformation, given} from './changes';
import {businessRecord} from './record';

/** Always returns today's sales for each hour. */
function report(request: RestRequest) {
  const {params, world} = request;
  // The route without an id leaves this undefined, so `pastOrders` gets no particular shop.
  const businessId = params.businessId ? businessFor(request, params.businessId).id : undefined;
  // `setHours` returns a timestamp, here midnight in the server's time zone. `getHours` below uses
  // the same zone, so the hours match the day.
  const dayStart = new Date(world.now()).setHours(0, 0, 0, 0);
  const orders = pastOrders(request, {businessId, startDate: dayStart, endDate: world.now(), orderStates: ['FINISH']});
  // Returns 24 sums, indexed by hour: a cash order placed at 13:45 counts in `graph(true)[13]`.
  // Any payment other than CASH goes to the other graph, so no order is counted twice.
  const graph = (isCash: boolean) =>
    Array.from({length: 24}, (_, hour) =>
      orders
        .filter(({payment, placedTime}) => (payment === 'CASH') === isCash && new Date(placedTime).getHours() === hour)
        .reduce((sum, order) => sum + total(order), 0),
    );
  return {cashGraph: graph(true), epaymentGraph: graph(false), numberOfOrders: orders.length};
}

const answers: RestAnswers = {
  'POST dpq/businesses/square-photo/bind-relation': request => {
    const {restaurantId, photoId} = request.body;
    const business = businessFor(request, Number(restaurantId));
    // The app's editor also sends the present photo.
    if (String(photoId) !== business.squarePhoto.id) {
      // Ids are compared and stored as text, so 12 and "12" mean the same photo.
      business.squarePhoto = sentPicture(String(photoId));
    }
    return {success: true};
  },
  'PUT bff-proxy/businesses/:businessId': request => {
    const business = businessFor(request, request.params.businessId ?? '');
    // A missing record becomes an empty one, which changes nothing. Without the fallback,
    // `changeInformation` would refuse the request with 400.
    changeInformation(business, request.body.businessInformation ?? {});
    return businessRecord(request.world, business);
  },
  'GET bff-proxy/businesses/:businessId/settings': request =>
    businessFor(request, request.params.businessId ?? '').businessSetting,
  'PUT bff-proxy/businesses/:businessId/settings': request =>
    Object.assign(businessFor(request, request.params.businessId ?? '').businessSetting, given(request.body)),
  'POST bff-proxy/report': report,
  'POST bff-proxy/report/:businessId': report,
  'GET bff-proxy/report/gp/summary/:businessId': request => {
    // The result isn't needed, but the id goes through `businessFor` as in the other routes.
    businessFor(request, request.params.businessId ?? '');
    return {outstandingBalance: 0, transactions: []};
  },
};

export default answers;

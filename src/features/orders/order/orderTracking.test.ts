/*
 * Checks tracking events as a registered sink receives them, so that the trackers, the store and
 * the delivery of events are tested together. Before each test, the record of events is emptied,
 * the flags are cleared and the store is reset. The clicks tested here need an open order and its
 * restaurant in the store, while impressions and acceptances get their order as an argument.
 */
import {store} from '@/app/store';
import {addTrackingSink, type TrackingEvent} from '@/base/tracking';
import type {OrderDetail} from '@/shared/orders/orderRecord';
import type {Business} from '@/store/business';
import {flagsOn} from '@/testing/session';
import {trackAcceptOrder, trackConfirmReadyToPickupButton, trackImpressOrderDetail} from './orderTracking';
import {eventOrderDetail} from './state/orderDetail';
import {eventOrderDetailPage} from './state/orderDetailPage';

const sent: TrackingEvent[] = [];
addTrackingSink({customTrackEvent: event => sent.push(event)});

const accepted = {
  orderId: 'RM-1-1234',
  orderType: 'DELIVERY',
  orderStatus: 'DRIVER_ARRIVED',
  driver: {name: 'อนันต์'},
  driverArrivedTime: 9,
} as OrderDetail;

beforeEach(() => {
  // Emptied in place, since the sink added above keeps pushing to this very array.
  sent.length = 0;
  flagsOn.clear();
  store.dispatch({type: 'RESET'});
});

it('a click is reported with the open order, and with how long that has been cooking', () => {
  // No order is open yet, so even `notShowTodayCheck` is dropped, and the event carries an empty
  // object.
  trackConfirmReadyToPickupButton(true);
  const restaurant = {businessInformation: {uiMode: 'MART'}} as Business;
  store.dispatch(eventOrderDetailPage.setOrderDetailPage({restaurant}));
  // 125.5 seconds are two full minutes and 5.5 seconds, so 5 is reported. The spare half second
  // gives the test time to run before it would be 6.
  store.dispatch(eventOrderDetail.setOnlineOrderDetail({...accepted, acceptedTime: Date.now() - 125_500}));
  trackConfirmReadyToPickupButton(true);
  flagsOn.add('driver-arrival-time-visible');
  trackConfirmReadyToPickupButton(false);

  const {orderId, orderType} = accepted;
  const data = {orderId, orderType, orderStatus: 'IN_PROGRESS', autoAcceptType: '', service: 'MART', riderName: 'อนันต์'};
  expect(sent.map(({c}) => c)).toEqual([
    {},
    {...data, notShowTodayCheck: true, cookingTimeInSecond: 5},
    {...data, notShowTodayCheck: false, cookingTimeInSecond: 5, driverArrivedTime: 9},
  ]);
});

it('an impression leaves out fields without a value', () => {
  trackImpressOrderDetail(accepted, 'FOOD');
  // The round trip through JSON removes `autoAcceptType`, which is undefined for this order.
  expect(JSON.parse(JSON.stringify(sent[0]?.c))).toEqual({
    orderId: 'RM-1-1234',
    orderType: 'DELIVERY',
    orderStatus: 'IN_PROGRESS',
    service: 'FOOD',
    layer: '',
  });
});

// The first category is built with 34 characters but arrives with 32, so CLOUD_KITCHEN loses its
// last two. The second has exactly 32 and arrives whole.
it.each([
  [true, {customerType: 'CLOUD_KITCHEN'}, 'clientAutoAcceptOrderCLOUD_KITCH', 'cash'],
  [
    false,
    {customerType: 'SELF_DELIVERY', options: {halfHalfEnabled: true}},
    'acceptHalfHalfOrderSELF_DELIVERY',
    'cash',
  ],
  [false, {customerType: 'PICKUP', payment: {method: 'TVW', epayment: true}}, 'acceptOrderPICKUP', 'epayment'],
])('the event of an acceptance (by the device: %s) of %j', (autoAcceptOrder, changes, category, value) => {
  trackAcceptOrder({...accepted, ...changes} as OrderDetail, {userId: 1, businessId: 2, autoAcceptOrder});
  expect(sent).toMatchObject([{ec: category, ev: value}]);
});

/*
 * Turns what staff do with an order, and what they are shown, into events for `customTrackEvent`.
 * Apart from acceptances, clicks go through `trackClick`: some with data that the caller passes
 * in, the others by way of `trackClickOnOpenOrder`, which reads the open order from the store at
 * the moment of the call. The impression of an order and its acceptance take the order as an
 * argument and build their own data. Where an event reports an order's status,
 * `getTrackingOrderStatus` first reduces it to a smaller set.
 */
import {BUSINESS_TYPE} from '@/base/constants/businesses';
import {customTrackEvent, EVENT_ACTION} from '@/base/tracking';
import {getDriverArrivedVisibleEnabled, useDriverArrivedVisibleEnabled} from '@/config/flags';
import {customerPrice} from '@/shared/orders/customerPrice';
import type {OrderDetail} from '@/shared/orders/orderRecord';
import type {Business} from '@/store/business';
import {getStore} from '@/store/current';
import {useAppSelector} from '@/store/hooks';
import type {RootState} from '@/store/types';

/**
 * A status without an entry is reported as it is: DRIVER_ARRIVED becomes IN_PROGRESS, but
 * DELIVERING stays DELIVERING.
 */
const REPORTED_STATUSES: Partial<Record<string, string>> = {
  PENDING_ACCEPT: 'CREATED',
  DRIVER_CONFIRMED: 'IN_PROGRESS',
  DRIVER_ARRIVED: 'IN_PROGRESS',
  PENDING_ADD: 'IN_PROGRESS',
  PENDING_DELIVERY: 'READY_TO_PICK_UP',
  PENDING_PICK_UP: 'READY_TO_PICK_UP',
  READY_TO_CALL_ROAMLY: 'READY_TO_PICK_UP',
};

/** Returns the status to report. Some statuses are reported as the one that staff see. */
export const getTrackingOrderStatus = (status: string) => REPORTED_STATUSES[status] ?? status;

/**
 * Whatever isn't MART counts as FOOD, even a missing mode. A caller that doesn't want to report
 * FOOD for an unknown mode has to check that first, as `trackAcceptOrder` does.
 */
const serviceOf = (uiMode?: string) => (uiMode === BUSINESS_TYPE.MART ? 'MART' : 'FOOD');

/** Returns the tracking data that most events about an order have in common. */
export const buildCustomTrackOrderData = (order: OrderDetail, restaurant: Business, withArrivalTime: boolean) => ({
  orderId: order.orderId,
  autoAcceptType: order.options?.autoAcceptType ?? '',
  orderType: order.orderType,
  orderStatus: getTrackingOrderStatus(order.orderStatus),
  service: serviceOf(restaurant.businessInformation.uiMode),
  riderName: order.driver?.name,
  ...(withArrivalTime && {driverArrivedTime: order.driverArrivedTime}),
});

/**
 * The order and its restaurant are set by separate actions, so one may be there without the other.
 * Whoever uses this has to check both.
 */
const selectOpenOrder = ({orderDetail, ui}: RootState) => ({
  order: orderDetail.value,
  restaurant: ui.orderDetailPage.restaurant,
});

/** Unused. Returns the data of the open order, or undefined. */
export function useCustomTrackOrderData(extra?: object) {
  const withArrivalTime = useDriverArrivedVisibleEnabled();
  const {order, restaurant} = useAppSelector(selectOpenOrder);
  return order && restaurant && {...buildCustomTrackOrderData(order, restaurant, withArrivalTime), ...extra};
}

/** Returns the tracking data of the open order, with the fields of `extra`. Undefined if no order is open. */
export function getCustomTrackOrderData(extra?: object) {
  // Reads the store and the flag directly rather than by hooks, so this also works in event
  // handlers and outside of components. `extra` is spread last and wins over a common field of the
  // same name.
  const {order, restaurant} = selectOpenOrder(getStore().getState());
  return (
    order && restaurant && {...buildCustomTrackOrderData(order, restaurant, getDriverArrivedVisibleEnabled()), ...extra}
  );
}

/** Returns the seconds past the last full minute of cooking, not the whole time: the reports rely on that. */
export const cookingTimeInSecond = ({acceptedTime}: {acceptedTime?: number | null}) =>
  new Date(Date.now() - (acceptedTime ?? 0)).getUTCSeconds();

/**
 * Needs only the order, not its restaurant. If the order was accepted 125 seconds ago, this gives
 * 5, since the two full minutes are left out.
 */
export function getCookingTimeInSecondTrackOrderData() {
  const order = getStore().getState().orderDetail.value;
  return order && {cookingTimeInSecond: cookingTimeInSecond(order)};
}

const trackClick = (category: string, data?: object, label?: string) =>
  customTrackEvent({ec: category, ea: EVENT_ACTION.click, el: label, c: data});

/**
 * Either part may be undefined, and spreading that adds nothing. Without an open order, the event
 * is still sent, but with empty data and without the fields of `extra`.
 */
const trackClickOnOpenOrder = (category: string, extra?: object) =>
  trackClick(category, {...getCustomTrackOrderData(extra), ...getCookingTimeInSecondTrackOrderData()});

const getAcceptLabel = (isAutoAccepted: boolean) => (isAutoAccepted ? 'autoAccept' : 'manualAccept');

// `data`: describes the order, mostly by `getCustomTrackOrderData`.

export const trackCancelOrderAfterAcceptOrderBottomSheet = (isAutoAccepted: boolean, data?: object) =>
  trackClick('cancelOrderAfterAcceptBottomSheet', data, getAcceptLabel(isAutoAccepted));

export const trackEditOrderAfterAcceptOrderBottomSheet = (isAutoAccepted: boolean, data?: object) =>
  trackClick('reviseOrderAfterAcceptBottomSheet', data, getAcceptLabel(isAutoAccepted));

export const trackEditOrCancelOrder = (isAutoAccepted: boolean, data?: object) =>
  trackClick('reviseCancelOrderAfterAccept', data, getAcceptLabel(isAutoAccepted));

/**
 * Takes the label from the order itself, unlike the trackers above, whose callers say how it was
 * accepted. A missing or empty `autoAcceptType` counts as manual.
 */
export const trackInProgressCancel = ({orderId, options}: OrderDetail, category: string) =>
  trackClick(category, {orderId}, getAcceptLabel(Boolean(options?.autoAcceptType)));

/**
 * This tracker and those down to `trackOrderDetailMoreInfo` send `data` as it comes. They don't
 * look at the store, so the cooking time is missing unless the caller has added it.
 */
export const trackPressContactCustomer = (data?: object) => trackClick('callToCustomerButton', data);
export const trackPressContactDriver = (data?: object) => trackClick('callToDriverButton', data);
export const trackPressCancelOrder = (data?: object) => trackClick('cancelOrderButton', data);
export const trackPressReadyToPickup = (data?: object) => trackClick('readyToPickupButton', data);
export const trackHelpCenterClick = (category: string, data?: object) => trackClick(category, data);
export const trackOrderDetailMoreInfo = (isExpanded: boolean, data?: object) =>
  trackClick(isExpanded ? 'expandButton' : 'collapseButton', data);

/**
 * This tracker and those below, down to `trackPressOtherCallToCustomerButton`, describe the order
 * that is open when they are called. Call them before anything closes or replaces that order, or
 * the event loses its data or describes another one.
 */
export const trackConfirmReadyToPickupButton = (notShowTodayCheck: boolean) =>
  trackClickOnOpenOrder('confirmRTPButton', {notShowTodayCheck});
export const trackNotReadyToPickupButton = (notShowTodayCheck: boolean) =>
  trackClickOnOpenOrder('notReadyRTPButton', {notShowTodayCheck});
export const trackPressShopCloseButton = () => trackClickOnOpenOrder('shopCloseButton');
export const trackPressOutOfStockButton = () => trackClickOnOpenOrder('outOfStockButton');
export const trackPressOtherButton = () => trackClickOnOpenOrder('otherButton');
export const trackPressShopCloseConfirmButton = () => trackClickOnOpenOrder('shopCloseConfirmButton');
export const trackPressShopCloseCloseButton = () => trackClickOnOpenOrder('shopCloseCloseButton');
export const trackPressOtherCancelButton = () => trackClickOnOpenOrder('otherCancelButton');
export const trackPressOtherCallToCustomerButton = () => trackClickOnOpenOrder('otherCallToCustomerButton');

export const trackImpressPaymentFailModal = (data?: object) =>
  customTrackEvent({ec: 'paymentFailModal', ea: EVENT_ACTION.impress, c: data});

/** `layer`: the dialog or sheet over the order's page. */
export function trackImpressOrderDetail(order: OrderDetail, uiMode?: string, layer = '') {
  // Differs from `buildCustomTrackOrderData`: the rider's name is left out, and a missing
  // `autoAcceptType` stays undefined instead of becoming an empty string. The order comes from the
  // caller and needn't be the open one.
  const data = {
    orderId: order.orderId,
    autoAcceptType: order.options?.autoAcceptType ?? undefined,
    orderType: order.orderType,
    orderStatus: getTrackingOrderStatus(order.orderStatus),
    service: serviceOf(uiMode),
    layer,
    ...(getDriverArrivedVisibleEnabled() && {driverArrivedTime: order.driverArrivedTime}),
  };
  customTrackEvent({ec: 'orderDetail', ea: EVENT_ACTION.impress, c: data});
}

type Acceptance = {
  /**
   * Sent as a string, and as an empty one if missing. The same goes for `businessId`.
   */
  userId?: number;
  businessId?: number;
  /** True if this device has accepted the order automatically. */
  autoAcceptOrder: boolean;
  /**
   * If missing or empty, the event has no `service` at all, instead of FOOD.
   */
  uiMode?: string;
};

/**
 * Sends one event in two forms: the first argument has the fields that the other trackers use, the
 * second has the ids as strings and the price that `customerPrice` returns.
 */
export function trackAcceptOrder(order: OrderDetail, {userId, businessId, autoAcceptOrder, uiMode}: Acceptance) {
  const {orderId, customerType, options} = order;
  // Only used if staff have accepted the order. An acceptance by the device is reported as
  // `clientAutoAcceptOrder`, even for a half-half order. The customer type is appended to either,
  // as in `acceptOrderPICKUP`.
  const manualCategory = options?.halfHalfEnabled ? 'acceptHalfHalfOrder' : 'acceptOrder';
  customTrackEvent(
    {
      ec: `${autoAcceptOrder ? 'clientAutoAcceptOrder' : manualCategory}${customerType}`,
      ea: EVENT_ACTION.click,
      el: 'acceptOrder',
      ev: order.payment?.epayment ? 'epayment' : 'cash',
      c: {
        orderId,
        autoAcceptType: options?.autoAcceptType ?? '',
        orderType: order.orderType,
        orderStatus: getTrackingOrderStatus(order.orderStatus),
        ...(uiMode && {service: serviceOf(uiMode)}),
      },
    },
    {
      user_id: String(userId ?? ''),
      business_id: String(businessId ?? ''),
      af_content_id: orderId,
      af_currency: 'THB',
      af_revenue: customerPrice(order),
      af_price: customerPrice(order),
      af_content_type: customerType,
    },
  );
}

import {customTrackEvent, EVENT_ACTION} from '@/base/tracking';
import {isHalfHalfReason, isStandardReason} from '@/features/orders/order/cancelReasons';
import {hasAutoAccept} from '@/features/orders/order/cancelTerms';
import {getCustomTrackOrderData} from '@/features/orders/order/orderTracking';
import type {OrderDetail} from '@/shared/orders/orderRecord';

// Keep misspelt event names, such as "restaurantClosingBotton": the analytics reports search for them.

const impress = (layer?: string) =>
  customTrackEvent({ec: 'cancelOrder', ea: EVENT_ACTION.impress, c: getCustomTrackOrderData(layer ? {layer} : {})});

const click = (ec: string, extra?: object, el?: string) =>
  customTrackEvent({ec, ea: EVENT_ACTION.click, el, c: getCustomTrackOrderData(extra)});

const CATEGORIES = new Map([
  ['OUT_OF_STOCK', 'outOfStockButton'],
  ['NOT_AVAILABLE', 'temporaryCloseButton'],
  ['SHOP_CLOSED', 'restaurantCloseButton'],
  ['ALMOST_CLOSE', 'restaurantClosingBotton'],
]);

export const getReasonCategory = (reason: string) => CATEGORIES.get(reason) ?? `cancelOrder${reason}`;

const reasonDialog = {layer: 'specifyReasonModal'};

// For the screen `OrderCancel`, where staff choose a reason, and for the dialogs of the whole cancel flow.
export const trackOrderCancelImpression = () => impress();
export const trackOutOfStockImpression = () => impress('acceptRemindModal');
export const trackOtherReasonImpression = () => impress(reasonDialog.layer);
export const trackOtherReasonPress = (reason: string) => click('cancelOrderSpecifyButton', {...reasonDialog, reason});
export const trackOtherReasonCancel = () => click('closeSpecifyButton', reasonDialog);
export const trackConfirmCancelImpression = () => impress('confirmCancelModal');
/** For a reason that needs no call to the customer. */
export const trackCancelOrderReasonPress = (reason: string) =>
  click(getReasonCategory(reason), undefined, 'cancelOrder');
export const trackSpecifyReasonPress = () => click('specifyReasonButton');
export const trackCancelAbortPress = () => click('closeComfirmButton');
export const trackCancelConfirmPress = () => click('acceptComfirmButton');
export const trackCloseShopConfirmationImpression = () => impress('closePeriodSelectionModal');
export const trackCloseShopConfirmationPress = (category: 'closeTodayButton' | 'closeMoreThanOneDayButton') =>
  click(category);

export const trackOutOfStockNoticePress = (category: string) => click(category, undefined, 'cancelOrder');

const acceptanceLabel = (order: OrderDetail) => (hasAutoAccept(order) ? 'autoAccept' : 'manualAccept');

/** For a reason after which staff call the customer. */
export const trackReasonBeforeCall = (order: OrderDetail, reason: string) =>
  customTrackEvent({
    ec: 'cancelReason',
    ea: EVENT_ACTION.click,
    el: acceptanceLabel(order),
    ev: reason,
    c: getCustomTrackOrderData(),
  });

// For the screen `OrderCancelConfirm`, where staff call the customer. Its events have the reason in the field
// `orderStatus`.

/** Tracks that `OrderCancelConfirm` opens. For the screen `OrderCancel`, call `trackOrderCancelImpression`. */
export const trackImpressOrderCancel = (reason: string) =>
  customTrackEvent({
    ec: 'cancelOrder',
    ea: EVENT_ACTION.impress,
    c: getCustomTrackOrderData({orderStatus: reason}),
  });

export const trackConfirmPagePress = (category: string, reason: string) => click(category, {orderStatus: reason});

/** Unlike the function of this name in `orderTracking.ts`, also sends the reason. */
export const trackInProgressCancel = (order: OrderDetail, category: string, reason: string) =>
  customTrackEvent({
    ec: category,
    ea: EVENT_ACTION.click,
    el: acceptanceLabel(order),
    ev: isStandardReason(reason) ? reason : 'OTHER',
    c: getCustomTrackOrderData({orderStatus: reason}),
  });

function getHalfHalfFailure(reason: string) {
  if (reason === 'CANNOT_UPLOAD') return 'uploadQrFail';
  return isHalfHalfReason(reason) ? 'paymentFail' : '';
}

export function trackCancelHalfHalf(reason: string, step: 'cancel' | 'changeToFullAmount') {
  customTrackEvent({ec: `${getHalfHalfFailure(reason)}_${step}`, ea: EVENT_ACTION.click, el: 'cancelHalfHalf'});
}

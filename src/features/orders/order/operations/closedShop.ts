import {PREDEFINED_REASONS} from '@/base/constants/cancelReasons';
import {ORDER_STATUS} from '@/base/constants/orders';
import {execPromise} from '@/base/execPromise';
import {navigate} from '@/base/navigate';
import {getRemoveCancelOrderLimitEnabled, getRemoveCancelQuotaToastEnabled} from '@/config/flags';
import {t} from '@/i18n/i18n';
import {Locale} from '@/i18n/locale';
import {isCooking} from '@/shared/orders/orderEnd';
import type {OrderDetail} from '@/shared/orders/orderRecord';
import {getOrderLabel} from '@/shared/orders/shortOrderNumber';
import {opensAgainToday, untilNextHours} from '@/shared/shop/closingDuration';
import {actionsDeliverySwitch} from '@/shared/shop/operations/deliverySwitch';
import type {Business} from '@/store/business';
import {actionsAlert} from '@/store/operations/alert';
import type {AppThunk} from '@/store/types';
import {actionsToast} from '@/ui/operations/toast';
import {getCancelLimits, isWithinCancelQuota, isWithinCancelWindow, selectBusinessOf} from '../cancelLimits';
import {loadAndTellIfOvertaken} from '../cancelOrder';
import {changeOrderUnlessBusy} from '../changeOrderUnlessBusy';
import {ownTestOrderIds} from '../ownTestOrderIds';
import {eventAsyncOrder} from '../state/asyncOrder';
import {actionsOrder} from './order';
import {actionsOrderDetailPage} from './orderDetailPage';

const {SHOP_CLOSED} = PREDEFINED_REASONS;

/** Returns why only support can cancel the order. Undefined if the shop can. */
export function getReasonForSupport(order: OrderDetail, restaurant?: Business): string | undefined {
  if (!isCooking(order.orderStatus)) return undefined;
  if (order.governmentCampaign?.campaignType) return t('order.governmentCampaign.alert.cancel.subtitle');
  if (getRemoveCancelOrderLimitEnabled()) return undefined;
  const {duration, quota} = getCancelLimits(restaurant);
  if (!isWithinCancelWindow(order, restaurant)) {
    return t('order.cancelTimeoutDescription', {value: Math.round(duration / 60)});
  }
  return isWithinCancelQuota(restaurant) ? undefined : t('order.cancelQuotaExceedDescription', {value: quota});
}

/** Returns the description for the server. It is always in Thai. */
function getRejectDescription(order: OrderDetail): string {
  if (!isCooking(order.orderStatus)) return SHOP_CLOSED;
  // The two prefixes are swapped. Keep that: all that reads these descriptions expects it.
  const prefix = order.options?.autoAcceptType ? 'manual' : 'auto';
  const thai = {locale: Locale.TH};
  return t(`order.inProgressCancel.prefix.${prefix}`, thai) + t(`order.inProgressCancelReason.${SHOP_CLOSED}`, thai);
}

/**
 * Returns the text for a successful cancellation. Call this before the cancellation, since the text adds one to the
 * present count.
 */
export function getCancelledText(order: OrderDetail, restaurant?: Business): string {
  const value = getOrderLabel(order);
  if (!isCooking(order.orderStatus) || getRemoveCancelQuotaToastEnabled()) return t('order.cancelSuccess', {value});
  const {count, quota} = getCancelLimits(restaurant);
  return t('order.inProgressCancel.cancelSuccessOrder', {value, cancelTime: `${count + 1}/${quota}`});
}

/** Shows a toast that the order is cancelled, which leads to the order. */
export const showOrderCancelledToast =
  (order: OrderDetail, text: string): AppThunk =>
  dispatch => {
    const openOrder = () =>
      navigate('orderDetail', {orderId: order.id, businessId: order.business?.id, readonly: true});
    const linkText = t('order.inProgressCancel.viewMore');
    dispatch(actionsToast.show(text, undefined, linkText, openOrder, undefined, {bottom: 100}));
  };

/**
 * Returns what the reason "Closing soon" does to the shop: it closes until its next hours, which may begin later today.
 */
export const describeClosingSoon = (shop?: Business) =>
  opensAgainToday(shop)
    ? `${t('open_close.closetemporary')} ${untilNextHours(shop)}`
    : t('order.inProgressCancel.closeSoon');

const cancelAndClose =
  (order: OrderDetail, restaurant?: Business): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    // Both requests reload the shop with its count of cancellations, so make the text first.
    const success = getCancelledText(order, restaurant);
    const request = {
      status: ORDER_STATUS.CANCELED_OWNER,
      rejectReason: SHOP_CLOSED,
      rejectDescription: getRejectDescription(order),
    };
    const mustClose = !ownTestOrderIds.has(order.id);
    // The shop closes even if the cancellation fails.
    const [[, failure], isClosed] = await Promise.all([
      execPromise(dispatch(actionsOrder.updateStatus(order.id, request))),
      mustClose && dispatch(actionsDeliverySwitch.closeForToday(restaurant?.id ?? 0)),
    ]);
    // Staff have read already why the cancellation has failed.
    if (failure !== undefined) return;
    // The next page has staff call the customer of the open order, which may be another order by now.
    if (isClosed && getState().orderDetail.value?.id === order.id) {
      // The server may only apply the cancellation later. The customer has to be called now all the same.
      dispatch(eventAsyncOrder.closeBottomSheet());
      navigate('shopCloseReason');
    }
    dispatch(showOrderCancelledToast(order, success));
  };

/** Tells staff why the shop can't cancel the open order, and offers to contact support. */
export const askToContactSupport =
  (refusal: string): AppThunk =>
  dispatch => {
    dispatch(
      actionsAlert.setCustomAlert(t('order.contactSupportToCancel'), refusal, [
        {text: t('common.close')},
        {text: t('order.helpCenter'), onPress: () => dispatch(actionsOrderDetailPage.onContactSupport())},
      ]),
    );
  };

/**
 * Cancels an order since the shop is closed, and closes the shop for today. If only support can cancel the order, tells
 * staff so.
 * `known`: the order as it was when staff were asked. A press on a notice may have opened another order since.
 */
export const cancelForClosedShop =
  (known: OrderDetail): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    const open = getState().orderDetail.value;
    const order = open?.id === known.id ? open : known;
    const restaurant = selectBusinessOf(getState(), order);
    const refusal = getReasonForSupport(order, restaurant);
    if (refusal !== undefined) {
      dispatch(askToContactSupport(refusal));
      return;
    }
    await changeOrderUnlessBusy(order.id, async () => {
      if (!(await dispatch(loadAndTellIfOvertaken(known)))) await dispatch(cancelAndClose(order, restaurant));
    });
  };

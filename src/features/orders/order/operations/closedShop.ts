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
import {opensAgainToday, untilNextHours} from '@/shared/shop/closing';
import {actionsDeliverySwitch} from '@/shared/shop/operations/deliverySwitch';
import type {Business} from '@/store/business';
import {actionsAlert} from '@/store/operations/alert';
import type {AppThunk} from '@/store/types';
import {actionsToast} from '@/ui/operations/toast';
import {getCancelLimits, isWithinCancelQuota, isWithinCancelWindow, selectBusinessOf} from '../cancelLimits';
import {isKeptBack} from '../cancelOrder';
import {changeOrderUnlessBusy} from '../changeOrderUnlessBusy';
import {ownTestOrderIds} from '../ownTestOrderIds';
import {eventAsyncOrder} from '../state/asyncOrder';
import {actionsOrder} from './order';
import {actionsOrderDetailPage} from './orderDetailPage';

const REASON = PREDEFINED_REASONS.SHOP_CLOSED;

const isInProgress = ({orderStatus}: OrderDetail) => isCooking(orderStatus);

/** Why only support can cancel the order; nothing while the business can. */
export function getRefusal(order: OrderDetail, restaurant?: Business): string | undefined {
  if (!isInProgress(order)) return undefined;
  if (order.governmentCampaign?.campaignType) return t('order.governmentCampaign.alert.cancel.subtitle');
  if (getRemoveCancelOrderLimitEnabled()) return undefined;
  const {duration, quota} = getCancelLimits(restaurant);
  if (!isWithinCancelWindow(order, restaurant)) {
    return t('order.cancelTimeoutDescription', {value: Math.round(duration / 60)});
  }
  return isWithinCancelQuota(restaurant) ? undefined : t('order.cancelQuotaExceedDescription', {value: quota});
}

/** The server keeps these texts: they are Thai whatever the app's language. */
function getDescription(order: OrderDetail): string {
  if (!isInProgress(order)) return REASON;
  const prefix = order.options?.autoAcceptType ? 'manual' : 'auto';
  const thai = {locale: Locale.TH};
  return t(`order.inProgressCancel.prefix.${prefix}`, thai) + t(`order.inProgressCancelReason.${REASON}`, thai);
}

/** Counts this cancellation: ask for it before. */
export function getSuccess(order: OrderDetail, restaurant?: Business): string {
  const value = getOrderLabel(order);
  if (!isInProgress(order) || getRemoveCancelQuotaToastEnabled()) return t('order.cancelSuccess', {value});
  const {count, quota} = getCancelLimits(restaurant);
  return t('order.inProgressCancel.cancelSuccessOrder', {value, cancelTime: `${count + 1}/${quota}`});
}

/** Says that an order is cancelled, and leads to it. */
export const showCancelled =
  (order: OrderDetail, text: string): AppThunk =>
  dispatch => {
    const openOrder = () =>
      navigate('orderDetail', {orderId: order.id, businessId: order.business?.id, readonly: true});
    const icon = t('order.inProgressCancel.viewMore');
    dispatch(actionsToast.show(text, undefined, icon, openOrder, undefined, {bottom: 100}));
  };

/** What "Closing soon" does to a shop, which closes until its next hours: they may begin after a break. */
export const describeClosingSoon = (shop?: Business) =>
  opensAgainToday(shop)
    ? `${t('open_close.closetemporary')} ${untilNextHours(shop)}`
    : t('order.inProgressCancel.closeSoon');

const cancelAndClose =
  (order: OrderDetail, restaurant?: Business): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    // Both requests bring the business up to date, and with it the number of cancellations.
    const success = getSuccess(order, restaurant);
    const request = {
      status: ORDER_STATUS.CANCELED_OWNER,
      rejectReason: REASON,
      rejectDescription: getDescription(order),
    };
    const [[, refusal], isClosed] = await Promise.all([
      execPromise(dispatch(actionsOrder.updateStatus(order.id, request))),
      !ownTestOrderIds.has(order.id) && dispatch(actionsDeliverySwitch.closeForToday(restaurant?.id ?? 0)),
    ]);
    // Whoever reads that it is done must be able to rely on it. Failures have told about themselves.
    if (refusal !== undefined) return;
    // What follows tells whom to call: the customer of the open order, which may be another one by now.
    if (isClosed && getState().orderDetail.value?.id === order.id) {
      // Also where the cancellation will only show later: the customer has to be told now.
      dispatch(eventAsyncOrder.closeBottomSheet());
      navigate('shopCloseReason');
    }
    dispatch(showCancelled(order, success));
  };

/** Says why the business can't cancel the open order, and who can. */
export const leaveToSupport =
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
 * Cancels an order and closes the shop for today, where the business may still cancel by itself. `known`: the order as it
 * was when staff were asked. A notice may have opened another one under the question.
 */
export const cancelForClosedShop =
  (known: OrderDetail): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    const open = getState().orderDetail.value;
    const order = open?.id === known.id ? open : known;
    const restaurant = selectBusinessOf(getState(), order);
    const refusal = getRefusal(order, restaurant);
    if (refusal !== undefined) {
      dispatch(leaveToSupport(refusal));
      return;
    }
    await changeOrderUnlessBusy(order.id, async () => {
      if (!(await dispatch(isKeptBack(known)))) await dispatch(cancelAndClose(order, restaurant));
    });
  };

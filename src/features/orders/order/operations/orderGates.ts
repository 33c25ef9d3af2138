import {BUSINESS_TYPE} from '@/base/constants/businesses';
import {CUSTOMER_TYPE, ORDER_STATUS} from '@/base/constants/orders';
import {execPromise} from '@/base/execPromise';
import {failIfPageChanges} from '@/base/failIfPageChanges';
import {navigate} from '@/base/navigate';
import {runUnlessRunning} from '@/base/runUnlessRunning';
import {settleOrTimeOut} from '@/base/settleOrTimeOut';
import {customTrackEvent, EVENT_ACTION, trackEvent} from '@/base/tracking';
import {getRemoveCancelOrderLimitEnabled, isFeatureFlagEnabled} from '@/config/flags';
import {t} from '@/i18n/i18n';
import {COOKING} from '@/shared/orders/orderEnd';
import {CouponCategory, OrderRestaurantType} from '@/shared/orders/orderKinds';
import type {OrderDetail} from '@/shared/orders/orderRecord';
import {startSalesforceChat} from '@/shared/support/supportChat';
import type {Business} from '@/store/business';
import {businessSelectors} from '@/store/businessSelectors';
import {actionsAlert} from '@/store/operations/alert';
import {reloadBusiness} from '@/store/operations/reloadBusiness';
import type {AppThunk, RootState} from '@/store/types';
import {latestOf} from '@/store/useRestaurant';
import {getCancelLimits, isWithinCancelQuota, isWithinCancelWindow} from '../cancelLimits';
import {isCloudKitchenBusiness} from '../cloudKitchen';
import {
  getCustomTrackOrderData,
  getTrackingOrderStatus,
  trackEditOrCancelOrder,
  trackHelpCenterClick,
  trackImpressOrderDetail,
  trackInProgressCancel,
} from '../orderTracking';
import {eventOrderDetailPage} from '../state/orderDetailPage';
import {isEditPaymentPending} from './orderUpdatePending';

/** The statuses in which an accepted order may be edited. */
const EDITABLE_STATUS = [...COOKING, ORDER_STATUS.READY_TO_PICK_UP];

/** From where staff have started an edit. */
export const EDIT_ORDER_ORIGIN = {
  CONTACT_CUSTOMER_REASON: 'CONTACT_CUSTOMER_REASON',
  CANCEL_ORDER: 'CANCEL_ORDER',
} as const;
export type EditOrderOrigin = keyof typeof EDIT_ORDER_ORIGIN;

const selectOrder = (state: RootState) => state.orderDetail.value;
/** Returns the newest record of the open order's business. */
function selectRestaurant(state: RootState) {
  const {restaurant} = state.ui.orderDetailPage;
  return restaurant && latestOf(state, restaurant);
}

const hasCoupon = ({coupons, couponApplied}: OrderDetail) => coupons.length > 0 || Boolean(couponApplied);

const openSupportChat = (): AppThunk => (_dispatch, getState) =>
  startSalesforceChat({
    restaurant: selectRestaurant(getState()),
    order: selectOrder(getState()),
    useCase: 'CANCEL_ORDER',
  });

/** Sends staff to support: the government pays a part of the order, so the shop can't change it alone. */
const refuseCampaignOrder =
  (change: 'edit' | 'cancel'): AppThunk =>
  dispatch => {
    const texts = `order.governmentCampaign.alert.${change}` as const;
    dispatch(
      actionsAlert.setCustomAlert(t(`${texts}.title`), t(`${texts}.subtitle`), [
        {text: t('common.close')},
        {text: t('order.governmentCampaign.alert.support'), onPress: () => dispatch(openSupportChat())},
      ]),
    );
  };

/** `reason`: why the shop can't cancel the order by itself. */
const offerSupport =
  (order: OrderDetail, reason: string): AppThunk =>
  (dispatch, getState) => {
    trackImpressOrderDetail(order, getState().restaurant.value?.businessInformation.uiMode, 'confirmContactHelpCenter');
    const track = (category: string) => trackHelpCenterClick(category, getCustomTrackOrderData());
    const contactSupport = () => {
      track('confirmHelpCenterButton');
      dispatch(orderGates.onContactSupport());
    };
    dispatch(
      actionsAlert.setCustomAlert(t('order.contactSupportToCancel'), reason, [
        {text: t('common.close'), onPress: () => track('closeHelpCenterButton')},
        {text: t('order.helpCenter'), onPress: contactSupport},
      ]),
    );
  };

/** Reloads the shop's count of cancellations. Returns null if that is under way. Fails if another page opens. */
const refreshCancelCount =
  (order: OrderDetail): AppThunk<Promise<unknown>> =>
  dispatch => {
    const refresh = () => failIfPageChanges(() => settleOrTimeOut(dispatch(reloadBusiness(order.business?.id ?? 0))));
    return runUnlessRunning(`count of ${order.id}`, refresh);
  };

/** Returns the text about the limit that keeps the shop from cancelling the order. Undefined if it may cancel. */
function findExceededLimit(order: OrderDetail, restaurant?: Business): string | undefined {
  const {duration, quota} = getCancelLimits(restaurant);
  if (!isWithinCancelQuota(restaurant)) return t('order.cancelQuotaExceedDescription', {value: quota});
  if (!isWithinCancelWindow(order, restaurant)) {
    return t('order.cancelTimeoutDescription', {value: Math.round(duration / 60)});
  }
  return undefined;
}

/** Unused, since all callers of `onEditOrder` set `skipConfirm`. Tells staff to call the customer before the edit. */
const askBeforeEdit =
  (order: OrderDetail): AppThunk =>
  (dispatch, getState) => {
    trackImpressOrderDetail(order, selectRestaurant(getState())?.businessInformation.uiMode, 'editOrderConfirmModal');
    const edit = () => {
      customTrackEvent({ec: 'editOrderConfirmButton', ea: EVENT_ACTION.click, el: 'editOrder'});
      trackEvent('editorder_pressed');
      navigate('editOrder');
    };
    dispatch(
      actionsAlert.setCustomAlert(t('order.confirm_title'), t('order.call_to_confirm'), [
        {text: t('order.edit_cancel')},
        {text: t('order.edit_continue'), onPress: edit},
      ]),
    );
  };

/** Lets staff edit or cancel the open order. If they may not, tells them why, and offers to contact support. */
export const orderGates = {
  /** `isNewToo`: new orders count as editable, since staff accept them together with the edit. */
  isOrderEditable:
    ({isNewToo = false} = {}): AppThunk<boolean> =>
    (_dispatch, getState) => {
      const order = selectOrder(getState());
      if (!order || order.orderSource === BUSINESS_TYPE.CLOUD_KITCHEN || isCloudKitchenBusiness()) return false;
      const isNew = order.orderStatus === ORDER_STATUS.CREATED;
      if (!EDITABLE_STATUS.includes(order.orderStatus) && !(isNewToo && isNew)) return false;
      if (order.customerType === CUSTOMER_TYPE.PICKUP) {
        return isFeatureFlagEnabled('dpq.omx-app.pick-up-order-editable.allowed-version');
      }
      const business = businessSelectors.businessList(getState()).find(({id}) => id === order.business?.id);
      const isPosOrder = Boolean(business?.mxEnabled) && order.restaurantType === OrderRestaurantType.POS;
      return !isPosOrder && !isEditPaymentPending(order);
    },

  /** For the button "Edit or cancel" of accepted orders. */
  onEditOrCancel: (): AppThunk => (dispatch, getState) => {
    const order = selectOrder(getState());
    if (!order) return;
    const autoAcceptType = order.options?.autoAcceptType ?? '';
    const isMart = selectRestaurant(getState())?.businessInformation.uiMode === BUSINESS_TYPE.MART;
    trackEditOrCancelOrder(Boolean(autoAcceptType), {
      orderId: order.orderId,
      autoAcceptType,
      orderType: order.orderType,
      orderStatus: getTrackingOrderStatus(order.orderStatus),
      service: isMart ? BUSINESS_TYPE.MART : BUSINESS_TYPE.FOOD,
    });
    if (dispatch(orderGates.isOrderEditable())) {
      dispatch(eventOrderDetailPage.setOrderDetailPage({visibleEditOrCancelAfterAcceptOrderBottomSheet: true}));
    } else {
      dispatch(orderGates.onCancelCheck());
    }
  },

  /** Opens the editor, if needed after a warning. Call this when the server has allowed the edit. */
  onEditOrder:
    ({skipConfirm = false, origin}: {skipConfirm?: boolean; origin?: EditOrderOrigin} = {}): AppThunk =>
    (dispatch, getState) => {
      const order = selectOrder(getState());
      if (!order) return;
      if (order.governmentCampaign?.campaignType) {
        dispatch(refuseCampaignOrder('edit'));
        return;
      }
      if (hasCoupon(order) || order.isPromotionApplied) {
        customTrackEvent({ec: 'editOrderCoupon', ea: EVENT_ACTION.click, el: 'editOrderPopup'});
        dispatch(
          eventOrderDetailPage.setOrderDetailPage({
            visibleCouponAndPromotionInfoEditOrderModal: true,
            editOrigin: origin,
          }),
        );
        return;
      }
      if (skipConfirm) navigate('editOrder', origin && {origin});
      else dispatch(askBeforeEdit(order));
    },

  /** Opens the cancel flow. If the shop has used up its limits for cancellations, offers to contact support instead. */
  onCancelCheck: (): AppThunk<Promise<void>> => async (dispatch, getState) => {
    const order = selectOrder(getState());
    if (!order) return;
    if (order.governmentCampaign?.campaignType) {
      dispatch(refuseCampaignOrder('cancel'));
      return;
    }
    const hasLimits = !order.options?.halfHalfEnabled && !getRemoveCancelOrderLimitEnabled();
    const known = selectRestaurant(getState());
    // The count starts anew each week. After the time limit, the count doesn't matter.
    const mayCountBeOutdated = hasLimits && isWithinCancelWindow(order, known) && !isWithinCancelQuota(known);
    if (mayCountBeOutdated) {
      const [refreshed] = await execPromise(dispatch(refreshCancelCount(order)));
      // Staff have pressed twice, or another page is open by now.
      if (!refreshed) return;
    }
    const restaurant = selectRestaurant(getState());
    const exceededLimit = hasLimits ? findExceededLimit(order, restaurant) : undefined;
    if (exceededLimit !== undefined) {
      dispatch(offerSupport(order, exceededLimit));
      return;
    }
    trackInProgressCancel(order, 'cancelOrderAfterAccept');
    navigate('orderCancel', {restaurant});
  },

  onContactSupport: (): AppThunk => (dispatch, getState) => {
    const order = selectOrder(getState());
    if (order) trackInProgressCancel(order, 'cancelOrderAfterAcceptToStaff');
    dispatch(openSupportChat());
  },

  /** Returns the texts of the notice about discounts that the customer may lose by an edit. */
  couponAndPromotionDetail: (): AppThunk<DiscountNotice> => (_dispatch, getState) => {
    const order = selectOrder(getState());
    return order ? discountNotice(order) : {};
  },
};

export type DiscountNotice = {
  /** Unused: the notice draws its picture itself. */
  image?: 'qxCouponAndPromotionEditOrder' | 'qxCouponEditOrder' | 'qxPromotionEditOrder';
  title?: string;
  couponPriceText?: string;
  promotionPriceText?: string;
};

function discountNotice(order: OrderDetail): DiscountNotice {
  const [coupon] = order.coupons;
  const isDeliveryCoupon = coupon?.category === CouponCategory.Delivery;
  const [promotion] = order.minimumPurchasePromotions;
  const couponPriceText = t(`order.couponEditOrderModal.${isDeliveryCoupon ? 'deliveryCouponPrice' : 'couponPrice'}`, {
    price: (coupon ?? order.coupon)?.minimumPurchase,
  });
  const promotionPriceText = t('order.couponEditOrderModal.promotionPrice', {price: promotion?.info?.minimumAmount});

  if (hasCoupon(order) && order.isPromotionApplied) {
    const title = isDeliveryCoupon ? 'deliveryCouponAndPromotionTitle' : 'couponAndPromotionTitle';
    return {
      image: 'qxCouponAndPromotionEditOrder',
      title: t(`order.couponEditOrderModal.${title}`),
      couponPriceText,
      promotionPriceText,
    };
  }
  if (hasCoupon(order)) {
    const title = isDeliveryCoupon ? 'deliveryCouponTitle' : 'couponTitle';
    return {image: 'qxCouponEditOrder', title: t(`order.couponEditOrderModal.${title}`), couponPriceText};
  }
  if (order.isPromotionApplied) {
    return {
      image: 'qxPromotionEditOrder',
      title: t('order.couponEditOrderModal.promotionTitle'),
      promotionPriceText,
    };
  }
  return {};
}

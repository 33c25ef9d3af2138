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
import {businessSelectors} from '@/store/businessSelectors';
import {actionsAlert} from '@/store/operations/alert';
import {refreshBusiness} from '@/store/operations/reloadBusiness';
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

/** Where an edit was started. */
export const EDIT_ORDER_ORIGIN = {
  CONTACT_CUSTOMER_REASON: 'CONTACT_CUSTOMER_REASON',
  CANCEL_ORDER: 'CANCEL_ORDER',
} as const;
export type EditOrderOrigin = keyof typeof EDIT_ORDER_ORIGIN;

const selectOrder = (state: RootState) => state.orderDetail.value;
/** The business of the open order, as the server last told of it. */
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

/** The government pays a part of such an order: only support can change it. */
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

/** How the business stands to its limits for cancelling accepted orders. */
function cancelLimits(state: RootState, order: OrderDetail) {
  const restaurant = selectRestaurant(state);
  return {
    ...getCancelLimits(restaurant),
    isWithinQuota: isWithinCancelQuota(restaurant),
    isWithinTime: isWithinCancelWindow(order, restaurant),
  };
}

/** What the open order still allows: editing, cancelling, or a call to support. */
export const orderGates = {
  /** `isNewToo`: staff accept it with the edit. */
  isOrderEditable:
    ({isNewToo = false} = {}): AppThunk<boolean> =>
    (_dispatch, getState) => {
      const order = selectOrder(getState());
      if (!order || order.orderSource === BUSINESS_TYPE.CLOUD_KITCHEN || isCloudKitchenBusiness()) return false;
      const isInTime =
        EDITABLE_STATUS.includes(order.orderStatus) || (isNewToo && order.orderStatus === ORDER_STATUS.CREATED);
      if (order.customerType === CUSTOMER_TYPE.PICKUP) {
        return isInTime && isFeatureFlagEnabled('dpq.omx-app.pick-up-order-editable.allowed-version');
      }
      const business = businessSelectors.businessList(getState()).find(({id}) => id === order.business?.id);
      const isKeptByPos = Boolean(business?.mxEnabled) && order.restaurantType === OrderRestaurantType.POS;
      return isInTime && !isKeptByPos && !isEditPaymentPending(order);
    },

  /** The detail's button for accepted orders. */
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

  /** Reached when the server has allowed the edit. */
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
      if (skipConfirm) {
        navigate('editOrder', origin && {origin});
        return;
      }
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
    },

  /** Opens the cancel flow, or sends staff to support once the business has used up its limits. */
  onCancelCheck: (): AppThunk<Promise<void>> => async (dispatch, getState) => {
    const order = selectOrder(getState());
    if (!order) return;
    if (order.governmentCampaign?.campaignType) {
      dispatch(refuseCampaignOrder('cancel'));
      return;
    }
    const isFree = Boolean(order.options?.halfHalfEnabled) || getRemoveCancelOrderLimitEnabled();
    const known = cancelLimits(getState(), order);
    if (!isFree && known.isWithinTime && !known.isWithinQuota) {
      // A new week may have begun since the app last heard of the count.
      const renew = () => failIfPageChanges(() => settleOrTimeOut(dispatch(refreshBusiness(order.business?.id ?? 0))));
      const [answer] = await execPromise(runUnlessRunning(`count of ${order.id}`, renew));
      // Staff have pressed twice, or gone on meanwhile.
      if (!answer) return;
    }
    const limits = cancelLimits(getState(), order);
    if (isFree || (limits.isWithinQuota && limits.isWithinTime)) {
      trackInProgressCancel(order, 'cancelOrderAfterAccept');
      navigate('orderCancel', {restaurant: selectRestaurant(getState())});
      return;
    }
    const reason = limits.isWithinQuota
      ? t('order.cancelTimeoutDescription', {value: Math.round(limits.duration / 60)})
      : t('order.cancelQuotaExceedDescription', {value: limits.quota});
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
  },

  onContactSupport: (): AppThunk => (dispatch, getState) => {
    const order = selectOrder(getState());
    if (order) trackInProgressCancel(order, 'cancelOrderAfterAcceptToStaff');
    dispatch(openSupportChat());
  },

  /** What the notice before an edit says of the discounts that the edit may cost the customer. */
  couponAndPromotionDetail: (): AppThunk<DiscountNotice> => (_dispatch, getState) => {
    const order = selectOrder(getState());
    return order ? discountNotice(order) : {};
  },
};

export type DiscountNotice = {
  /** The name of the picture. */
  image?: 'qxCouponAndPromotionEditOrder' | 'qxCouponEditOrder' | 'qxPromotionEditOrder';
  title?: string;
  couponPriceText?: string;
  promotionPriceText?: string;
};

function discountNotice(order: OrderDetail): DiscountNotice {
  const [coupon] = order.coupons;
  const isDelivery = coupon?.category === CouponCategory.Delivery;
  const [promotion] = order.minimumPurchasePromotions;
  const couponPriceText = t(`order.couponEditOrderModal.${isDelivery ? 'deliveryCouponPrice' : 'couponPrice'}`, {
    price: (coupon ?? order.coupon)?.minimumPurchase,
  });
  const promotionPriceText = t('order.couponEditOrderModal.promotionPrice', {price: promotion?.info?.minimumAmount});

  if (hasCoupon(order) && order.isPromotionApplied) {
    const title = isDelivery ? 'deliveryCouponAndPromotionTitle' : 'couponAndPromotionTitle';
    return {
      image: 'qxCouponAndPromotionEditOrder',
      title: t(`order.couponEditOrderModal.${title}`),
      couponPriceText,
      promotionPriceText,
    };
  }
  if (hasCoupon(order)) {
    const title = isDelivery ? 'deliveryCouponTitle' : 'couponTitle';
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

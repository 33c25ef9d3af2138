/*
 * Asks staff for the reason of a cancellation and decides what happens next. A listed reason goes
 * to `onSelectReason` through `continueUnlessOrderChanged`, and a typed one arrives there from
 * `OtherReasonModal`. From there the order and the reason decide between two paths: with a call to
 * the customer, which checks the limits and opens the confirmation page, or without one, which
 * ends in `askBeforeCancel`. On both paths `OUT_OF_STOCK` may open a popup first. `flow` carries
 * the order and shop for all of this.
 */
import {useEffect, useState} from 'react';
import {StyleSheet, View} from 'react-native';

import {PAYMENT_METHOD} from '@/base/constants/orders';
import {navigate} from '@/base/navigate';
import type {Screen} from '@/base/screen';
import {trackEvent} from '@/base/tracking';
import {getRemoveCancelOrderLimitEnabled, useRemoveCancelOrderLimitEnabled} from '@/config/flags';
import {isWithinCancelWindow, selectBusinessOf} from '@/features/orders/order/cancelLimits';
import {isCustomReason, isHalfHalfReason} from '@/features/orders/order/cancelReasons';
import {getIsInProgressDeliveryCancel, hasCancelLimits, hasHalfHalfSubsidy} from '@/features/orders/order/cancelTerms';
import {EditNotices} from '@/features/orders/order/components/EditNotices';
import {trackInProgressCancel} from '@/features/orders/order/orderTracking';
import {eventOrderDetail} from '@/features/orders/order/state/orderDetail';
import {eventOrderDetailPage} from '@/features/orders/order/state/orderDetailPage';
import {t} from '@/i18n/i18n';
import type {OrderDetail} from '@/shared/orders/orderRecord';
import {startSalesforceChat} from '@/shared/support/supportChat';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {actionsAlert} from '@/store/operations/alert';
import type {AppThunk} from '@/store/types';
import {AppText} from '@/ui/AppText';
import {CustomSafeAreaView} from '@/ui/CustomSafeAreaView';
import {ScrollView} from '@/ui/ScrollView';
import {Column, Gray, Space} from '@/ui/tokens';
import {continueUnlessOrderChanged} from '../../afterCancel';
import {
  trackCancelOrderReasonPress,
  trackOrderCancelImpression,
  trackReasonBeforeCall,
  trackSpecifyReasonPress,
} from '../../cancelTracking';
import {Cancelling} from '../../components/Cancelling';
import {type CancelFlow, type CancelParams, SELF_CANCEL_LIST, useCancelFlow} from '../../useCancelFlow';
import {CancelCondition} from './CancelCondition';
import {askBeforeCancel, isNewDelivery} from './cancelForReason';
import {OtherReasonModal} from './OtherReasonModal';
import {OutOfStockPopup} from './OutOfStockPopup';
import {Reasons} from './Reasons';

/** True if staff can't edit the order, since the government or a foreign wallet has paid for exactly these dishes. */
const hasFixedDishes = ({governmentCampaign, payment}: OrderDetail) =>
  Boolean(governmentCampaign?.campaignType) || payment?.method === PAYMENT_METHOD.WECHAT_PAY;

// "Half-half": the government pays a part of the order.

/** True if staff have to call the customer before they cancel the order for this reason. */
const needsCustomerCall = (order: OrderDetail, reason: string) =>
  isHalfHalfReason(reason) ? hasHalfHalfSubsidy(order) : getIsInProgressDeliveryCancel(order);

/**
 * Used when the limits no longer allow staff to cancel. The alert cancels nothing: it can only be
 * closed or lead to the support chat, which receives the order as context.
 */
const tellTimeIsOver =
  ({order, restaurant}: CancelFlow): AppThunk =>
  dispatch => {
    const contactSupport = () => {
      trackInProgressCancel(order, 'cancelOrderToStaffFinal');
      startSalesforceChat({restaurant, order, useCase: 'CANCEL_ORDER'});
    };
    const texts = 'order.inProgressCancel.cancelOutCondition';
    dispatch(
      actionsAlert.setCustomAlert(t(`${texts}.title`), t(`${texts}.description`), [
        {text: t('common.close')},
        {text: t('call_support'), onPress: contactSupport},
      ]),
    );
  };

/**
 * Removes the order from the store when the screen closes, if staff came from the help centre. Otherwise the order's
 * page, which lies below, does that.
 */
function useRemoveOrderOnClose({popTo}: CancelFlow) {
  const dispatch = useAppDispatch();
  useEffect(() => {
    // Without this check the order would be removed from the store while the page below still
    // shows it.
    if (popTo !== SELF_CANCEL_LIST) return undefined;
    // React runs this function when the screen unmounts, not when it opens.
    return () => {
      dispatch(eventOrderDetail.resetOnlineOrderDetail());
      dispatch(eventOrderDetailPage.resetOrderDetailPage());
    };
  }, [dispatch, popTo]);
}

function CancelReasons({flow}: {flow: CancelFlow}) {
  const dispatch = useAppDispatch();
  const {order, restaurant, popTo} = flow;
  // Read from the store on each render, unlike `restaurant`, which stays as it was at the start.
  // The check of the cancel window needs the present data of the shop.
  const newestRestaurant = useAppSelector(state => selectBusinessOf(state, order));
  const isUnlimited = useRemoveCancelOrderLimitEnabled();
  // A single value for both dialogs, so they can't be open at the same time.
  const [dialog, setDialog] = useState<'otherReason' | 'outOfStock'>();
  const closeDialog = () => setDialog(undefined);
  /** The order as it was when staff began to type a reason. */
  const [orderBeforeTyping, setOrderBeforeTyping] = useState(order);
  // The empty list of dependencies makes this run once per visit, not again when the order
  // changes.
  useEffect(trackOrderCancelImpression, []);
  useRemoveOrderOnClose(flow);

  /** Returns true if the shop may still cancel the order without support. In spite of its name, it handles no event. */
  const onCancelOtherCheck = () =>
    getRemoveCancelOrderLimitEnabled() || !hasCancelLimits(order) || isWithinCancelWindow(order, newestRestaurant);

  const onSelectOtherReason = () => {
    trackSpecifyReasonPress();
    // Checked before the dialog opens, so that staff don't type a reason for an order that they
    // can't cancel any more.
    if (!onCancelOtherCheck()) {
      dispatch(tellTimeIsOver(flow));
      return;
    }
    // Renewed at each opening, so a second attempt compares with the order as staff saw it then,
    // not as it was when the page opened.
    setOrderBeforeTyping(order);
    setDialog('otherReason');
  };

  // Hands over the order and shop as they are now, together with `popTo`, so that the confirmation
  // page knows where to return.
  const openConfirmPage = (reason: string) => navigate('orderCancelConfirm', {order, restaurant, reason, popTo});

  const cancelWithCall = (reason: string) => {
    if (!isHalfHalfReason(reason)) trackReasonBeforeCall(order, reason);
    // The time may have run out since the page opened or while staff typed, so the limits are
    // checked again for each reason. This comes before the popup too, so an order past its limits
    // gets the alert and not the offer to edit.
    if (!onCancelOtherCheck()) dispatch(tellTimeIsOver(flow));
    else if (reason === 'OUT_OF_STOCK') setDialog('outOfStock');
    else openConfirmPage(reason);
  };

  const cancelWithoutCall = (reason: string) => {
    // The popup suggests editing the order, which makes sense only if staff can do so. A new
    // delivery paid with WeChat Pay therefore skips it, and `OUT_OF_STOCK` goes on like any other
    // reason.
    const canEditInstead = isNewDelivery(order) && !hasFixedDishes(order);
    if (reason === 'OUT_OF_STOCK' && canEditInstead) {
      setDialog('outOfStock');
      return;
    }
    // Not reached when the popup opens, so the press is tracked here only if the cancellation goes
    // on directly.
    trackCancelOrderReasonPress(reason);
    // If others have accepted the order while staff typed, only the earlier order lets the cancellation notice this.
    const knownOrder = isCustomReason(reason) ? orderBeforeTyping : order;
    dispatch(askBeforeCancel({...flow, order: knownOrder}, reason));
  };

  const onSelectReason = (reason: string) => {
    // Comes first because a typed reason arrives while its dialog is open. `cancelWithCall` and
    // `cancelWithoutCall` may then open the popup, which closing afterwards would undo.
    closeDialog();
    trackEvent('cancel_order_pressed', {value: reason});
    // For a half-half reason the subsidy alone decides, even if the order is no delivery in
    // progress. Any other reason needs the call if `getIsInProgressDeliveryCancel` says so.
    if (needsCustomerCall(order, reason)) cancelWithCall(reason);
    else cancelWithoutCall(reason);
  };

  // The reasons on the page are checked for a changed order at the press. The dialog calls
  // `onSelectReason` directly, which is why `cancelWithoutCall` has to pass on the order from
  // before the typing.
  return (
    <CustomSafeAreaView style={styles.page} testID="orderCancel_page">
      <Cancelling />
      <EditNotices />
      <ScrollView contentContainerStyle={styles.content} keyboardShouldPersistTaps="handled">
        <AppText role="heading" fontWeight="Bold" fontSize="S18" textAlign="center">
          {hasHalfHalfSubsidy(order) ? t('order.confirmCancelHalfHalf.title') : t('order.cancel_reason_text')}
        </AppText>
        <Reasons
          order={order}
          restaurant={restaurant}
          onSelectReason={reason => dispatch(continueUnlessOrderChanged(order, () => onSelectReason(reason)))}
          onSelectOtherReason={() => dispatch(continueUnlessOrderChanged(order, onSelectOtherReason))}
        />
        {hasCancelLimits(order) && !isUnlimited && (
          <>
            <View style={styles.rule} />
            <CancelCondition {...{order, restaurant, newestRestaurant}} />
          </>
        )}
      </ScrollView>
      <OtherReasonModal visible={dialog === 'otherReason'} closeModal={closeDialog} onSelectReason={onSelectReason} />
      <OutOfStockPopup
        flow={flow}
        isVisible={dialog === 'outOfStock'}
        onClose={closeDialog}
        onCancelAcceptedOrder={() => openConfirmPage('OUT_OF_STOCK')}
      />
    </CustomSafeAreaView>
  );
}

/**
 * Lets staff choose why they cancel the open order. For accepted deliveries, `OrderCancelConfirm` follows, where staff
 * call the customer.
 */
const OrderCancel: Screen<CancelParams> = ({route}) => {
  // `flow` can be missing, and then the page stays blank. `CancelReasons` is a component of its
  // own so that its hooks and initial state can rely on an existing order.
  const flow = useCancelFlow(route.params);
  return flow ? <CancelReasons flow={flow} /> : null;
};

const styles = StyleSheet.create({
  page: {flex: 1, backgroundColor: Gray.white},
  content: {...Column.Form, gap: Space.S24, padding: Space.S16},
  rule: {borderTopWidth: StyleSheet.hairlineWidth, borderTopColor: Gray[150]},
});

export default OrderCancel;

import {useEffect, useState} from 'react';
import {StyleSheet, View} from 'react-native';

import {CUSTOMER_TYPE, ORDER_STATUS, PAYMENT_METHOD} from '@/base/constants/orders';
import {navigate} from '@/base/navigate';
import type {Screen} from '@/base/screen';
import {trackEvent} from '@/base/tracking';
import {getRemoveCancelOrderLimitEnabled, useRemoveCancelOrderLimitEnabled} from '@/config/flags';
import {isWithinCancelWindow, selectBusinessOf} from '@/features/orders/order/cancelLimits';
import {confirmCancellation} from '@/features/orders/order/cancelOrder';
import {buildDirectCancelRequest, isCustomReason, isHalfHalfReason} from '@/features/orders/order/cancelReasons';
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
import {
  cancelBeforeFollowUp,
  continueUnlessOrderChanged,
  describeClosingAfterCancel,
  onCancelSuccess,
  onDeliveryUnavailable,
  onOutOfStock,
  onShopClosed,
} from '../../afterCancel';
import {
  trackCancelAbortPress,
  trackCancelConfirmPress,
  trackCancelOrderReasonPress,
  trackCancelReason,
  trackConfirmCancelImpression,
  trackOrderCancelImpression,
  trackSpecifyReasonPress,
} from '../../cancelTracking';
import {Cancelling} from '../../components/Cancelling';
import {type CancelFlow, type CancelParams, SELF_CANCEL_LIST, useCancelFlow} from '../../useCancelFlow';
import {CancelCondition} from './CancelCondition';
import {OtherReasonModal} from './OtherReasonModal';
import {OutOfStockPopup} from './OutOfStockPopup';
import {Reasons} from './Reasons';

const isNewDelivery = ({orderStatus, customerType}: OrderDetail) =>
  orderStatus === ORDER_STATUS.CREATED && customerType === CUSTOMER_TYPE.DELIVERY;

/** The government, or a wallet abroad, has paid for just these dishes. */
const isNeverEdited = ({governmentCampaign, payment}: OrderDetail) =>
  Boolean(governmentCampaign?.campaignType) || payment?.method === PAYMENT_METHOD.WECHAT_PAY;

/** Cancels without a call to the customer, and goes on with what the reason asks for. */
const cancelNow =
  (flow: CancelFlow, reason: string): AppThunk<Promise<void>> =>
  async dispatch => {
    const cancelled = {...flow, isFromConfirmPage: false};
    if (!(await dispatch(cancelBeforeFollowUp(cancelled, buildDirectCancelRequest(reason))))) return;
    if (reason === 'SHOP_CLOSED') await dispatch(onShopClosed(cancelled));
    else if (reason === 'NOT_AVAILABLE') await dispatch(onDeliveryUnavailable(cancelled));
    else if (reason === 'OUT_OF_STOCK') dispatch(onOutOfStock(cancelled, isNewDelivery(flow.order)));
    else dispatch(onCancelSuccess(cancelled));
  };

const askBeforeCancel =
  (flow: CancelFlow, reason: string): AppThunk =>
  dispatch => {
    trackConfirmCancelImpression();
    const confirm = () => {
      trackCancelConfirmPress();
      void dispatch(cancelNow(flow, reason));
    };
    const closing = describeClosingAfterCancel(reason, {...flow, isFromConfirmPage: false});
    dispatch(confirmCancellation(flow.order, trackCancelAbortPress, confirm, {closing}));
  };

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

/** Coming from the help centre, the order has no detail below that would close it in the end. */
function useClosedAtEnd({popTo}: CancelFlow) {
  const dispatch = useAppDispatch();
  useEffect(() => {
    if (popTo !== SELF_CANCEL_LIST) return undefined;
    return () => {
      dispatch(eventOrderDetail.resetOnlineOrderDetail());
      dispatch(eventOrderDetailPage.resetOrderDetailPage());
    };
  }, [dispatch, popTo]);
}

function CancelReasons({flow}: {flow: CancelFlow}) {
  const dispatch = useAppDispatch();
  const {order, restaurant, popTo} = flow;
  const business = useAppSelector(state => selectBusinessOf(state, order));
  const isUnlimited = useRemoveCancelOrderLimitEnabled();
  const [dialog, setDialog] = useState<'otherReason' | 'outOfStock'>();
  const closeDialog = () => setDialog(undefined);
  /** As it was when staff began to write a reason of their own. */
  const [describedOrder, setDescribedOrder] = useState(order);
  useEffect(trackOrderCancelImpression, []);
  useClosedAtEnd(flow);

  const onCancelOtherCheck = () =>
    getRemoveCancelOrderLimitEnabled() || !hasCancelLimits(order) || isWithinCancelWindow(order, business);

  const onSelectOtherReason = () => {
    trackSpecifyReasonPress();
    if (!onCancelOtherCheck()) {
      dispatch(tellTimeIsOver(flow));
      return;
    }
    setDescribedOrder(order);
    setDialog('otherReason');
  };

  const confirm = (reason: string) => {
    closeDialog();
    navigate('orderCancelConfirm', {order, restaurant, reason, popTo});
  };

  const onSelectReason = (reason: string) => {
    closeDialog();
    trackEvent('cancel_order_pressed', {value: reason});
    const isHalfHalfPath = hasHalfHalfSubsidy(order) && isHalfHalfReason(reason);
    const isAcceptedPath = getIsInProgressDeliveryCancel(order) && !isHalfHalfReason(reason);
    if (isAcceptedPath) trackCancelReason(order, reason);
    if (isHalfHalfPath || isAcceptedPath) {
      if (!onCancelOtherCheck()) dispatch(tellTimeIsOver(flow));
      else if (reason === 'OUT_OF_STOCK') setDialog('outOfStock');
      else confirm(reason);
      return;
    }
    if (reason === 'OUT_OF_STOCK' && isNewDelivery(order) && !isNeverEdited(order)) {
      setDialog('outOfStock');
      return;
    }
    trackCancelOrderReasonPress(reason);
    dispatch(askBeforeCancel(isCustomReason(reason) ? {...flow, order: describedOrder} : flow, reason));
  };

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
          onSelectReason={reason => dispatch(continueUnlessOrderChanged(flow, () => onSelectReason(reason)))}
          onSelectOtherReason={() => dispatch(continueUnlessOrderChanged(flow, onSelectOtherReason))}
        />
        {hasCancelLimits(order) && !isUnlimited && (
          <>
            <View style={styles.rule} />
            <CancelCondition {...{order, restaurant, business}} />
          </>
        )}
      </ScrollView>
      <OtherReasonModal visible={dialog === 'otherReason'} closeModal={closeDialog} onSelectReason={onSelectReason} />
      <OutOfStockPopup
        flow={flow}
        isVisible={dialog === 'outOfStock'}
        onClose={closeDialog}
        onConfirm={() => confirm('OUT_OF_STOCK')}
      />
    </CustomSafeAreaView>
  );
}

/** Staff say why they cancel the open order. Accepted deliveries go on to a call with the customer. */
const OrderCancel: Screen<CancelParams> = ({route}) => {
  const flow = useCancelFlow(route.params);
  return flow ? <CancelReasons flow={flow} /> : null;
};

const styles = StyleSheet.create({
  page: {flex: 1, backgroundColor: Gray.white},
  content: {...Column.Form, gap: Space.S24, padding: Space.S16},
  rule: {borderTopWidth: StyleSheet.hairlineWidth, borderTopColor: Gray[150]},
});

export default OrderCancel;

import {useEffect, useLayoutEffect, useState} from 'react';
import {StyleSheet} from 'react-native';

import {navigate} from '@/base/navigate';
import type {Screen, ScreenProps} from '@/base/screen';
import {useOneAtATime} from '@/base/useOneAtATime';
import {useRemoveCancelOrderLimitEnabled} from '@/config/flags';
import {getCancelLimits, isWithinCancelWindow, selectBusinessOf} from '@/features/orders/order/cancelLimits';
import {confirmCancellation} from '@/features/orders/order/cancelOrder';
import {buildCancelRequestAfterCall, isHalfHalfReason, isStandardReason} from '@/features/orders/order/cancelReasons';
import {hasHalfHalfSubsidy, isInProgressWithoutSubsidy} from '@/features/orders/order/cancelTerms';
import {EditNotices} from '@/features/orders/order/components/EditNotices';
import {editOpenOrder} from '@/features/orders/order/operations/editOpenOrder';
import {EDIT_ORDER_ORIGIN} from '@/features/orders/order/operations/orderGates';
import {t, useTranslationUpdates} from '@/i18n/i18n';
import type {OrderDetail} from '@/shared/orders/orderRecord';
import {startSalesforceChat} from '@/shared/support/supportChat';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import type {AppThunk} from '@/store/types';
import {AppButton} from '@/ui/AppButton';
import {AppText} from '@/ui/AppText';
import {FootBar} from '@/ui/ButtonBar';
import {CustomSafeAreaView} from '@/ui/CustomSafeAreaView';
import {ScrollView} from '@/ui/ScrollView';
import {Spinner} from '@/ui/Spinner';
import {Column, Gray, Space} from '@/ui/tokens';
import {
  type Cancellation,
  cancelBeforeFollowUp,
  continueUnlessOrderChanged,
  isInCancelFlow,
  onCancelSuccess,
  onOutOfStock,
} from '../../afterCancel';
import {
  trackCancelHalfHalf,
  trackConfirmCancelImpression,
  trackConfirmPagePress,
  trackImpressOrderCancel,
  trackInProgressCancel,
} from '../../cancelTracking';
import {
  describeClosingAfterCancel,
  onCloseSoon,
  onNotAvailable,
  onSelectedCloseTime,
  onShopClosed,
} from '../../closeAfterCancel';
import {getReopeningTimes} from '../../closingTime';
import {CancelLimits} from '../../components/CancelLimits';
import {Cancelling} from '../../components/Cancelling';
import {type CancelFlow, type CancelParams, useCancelFlow} from '../../useCancelFlow';
import {CallGuide} from './CallGuide';
import {CustomerCard} from './CustomerCard';
import {getConversation, getCustomerLocale, getTitle} from './conversation';
import {DurationCountdownButton} from './DurationCountdownButton';
import {NotAvailableModal} from './NotAvailableModal';

type Params = (NonNullable<CancelParams> & {reason?: string}) | undefined;
type Flow = CancelFlow & {reason: string};
type AskReopeningTime = (cancellation: Cancellation, closeTime: Date) => void;

const openReadonly = ({id, business}: OrderDetail) =>
  navigate('orderDetail', {orderId: id, readonly: true, businessId: business?.id});

/** After the order is cancelled, does what the reason demands, such as closing the shop. */
const followUp =
  (cancellation: Cancellation, reason: string, askReopeningTime: AskReopeningTime): AppThunk<Promise<void>> =>
  async dispatch => {
    const {order} = cancellation;
    switch (reason) {
      case 'OUT_OF_STOCK':
        dispatch(onOutOfStock(cancellation, {allowsNewScreen: true}));
        break;
      case 'NOT_AVAILABLE':
        await dispatch(onNotAvailable(cancellation, closeTime => askReopeningTime(cancellation, closeTime)));
        break;
      case 'ALMOST_CLOSE':
        await dispatch(onCloseSoon(cancellation));
        break;
      case 'SHOP_CLOSED':
        await dispatch(onShopClosed(cancellation));
        break;
      default:
        // For a half-half order, the cancelled order's page takes the place of the toast.
        if (!hasHalfHalfSubsidy(order)) dispatch(onCancelSuccess(cancellation));
        else if (isInCancelFlow()) openReadonly(order);
    }
  };

const cancelNow =
  ({reason, ...flow}: Flow, askReopeningTime: AskReopeningTime): AppThunk<Promise<void>> =>
  async dispatch => {
    const {order} = flow;
    if (hasHalfHalfSubsidy(order)) trackCancelHalfHalf(reason, 'cancel');
    else if (isInProgressWithoutSubsidy(order)) trackInProgressCancel(order, 'cancelOrderFinal', reason);

    const cancellation = {...flow, isFromConfirmPage: true};
    const hasFollowUp = await dispatch(cancelBeforeFollowUp(cancellation, buildCancelRequestAfterCall(order, reason)));
    if (hasFollowUp) await dispatch(followUp(cancellation, reason, askReopeningTime));
  };

function Confirmation({flow, navigation}: {flow: Flow} & Pick<ScreenProps, 'navigation'>) {
  const dispatch = useAppDispatch();
  const {order, restaurant, reason} = flow;
  const newestRestaurant = useAppSelector(state => selectBusinessOf(state, order));
  const isUnlimited = useRemoveCancelOrderLimitEnabled();
  /** Set while staff choose when the shop opens again. */
  const [reopening, setReopening] = useState<{cancellation: Cancellation; times: Date[]}>();
  const {duration: windowSeconds, quota} = getCancelLimits(newestRestaurant);
  useTranslationUpdates(getCustomerLocale());
  const {cancelButtonText, backButtonText: changeButtonText} = getConversation(order, reason);
  const canChangeOrderInstead = isHalfHalfReason(reason) || reason === 'OUT_OF_STOCK';
  // The page has one cancel button. With limits, the button contacts support once the time for cancelling is over.
  const hasLimits = isInProgressWithoutSubsidy(order) && !isUnlimited;
  const hasPlainCancelButton = hasHalfHalfSubsidy(order) || isUnlimited;

  const title = getTitle(order, reason);
  useLayoutEffect(() => navigation.setOptions({title}), [navigation, title]);
  useEffect(() => trackImpressOrderCancel(reason), [reason]);

  const askReopeningTime = (cancellation: Cancellation, closeTime: Date) => {
    const times = getReopeningTimes(closeTime);
    if (times.length > 0) setReopening({cancellation, times});
    // The shop can't open again today, so close it until its hours end.
    else void dispatch(onSelectedCloseTime(cancellation, closeTime));
  };
  /**
   * The order as it was when the page opened. Each step compares it with the present order: if others have accepted the
   * order meanwhile, or its food is ready, staff are told so, and the step isn't taken.
   */
  const [orderAtStart] = useState(order);
  const cancel = () => void dispatch(cancelNow({...flow, order: orderAtStart}, askReopeningTime));
  const takeStep = (step: () => void) => dispatch(continueUnlessOrderChanged(orderAtStart, step));

  const onConfirmCancel = () => {
    trackConfirmCancelImpression();
    // Standard reasons, such as "SHOP_CLOSED" and "OUT_OF_STOCK", may also close the shop or affect its menu, so an
    // alert asks staff to confirm. Other reasons only cancel the order, and this page has asked about that already.
    if (!isStandardReason(reason)) {
      cancel();
      return;
    }
    const confirm = () => {
      trackConfirmPagePress('confirmButton', reason);
      cancel();
    };
    const closingText = describeClosingAfterCancel(reason, {restaurant, isFromConfirmPage: true});
    dispatch(
      confirmCancellation(orderAtStart, () => trackConfirmPagePress('closeButton', reason), confirm, {closingText}),
    );
  };

  const cancelOrContactSupport = () => {
    if (isWithinCancelWindow(order, newestRestaurant)) {
      onConfirmCancel();
      return;
    }
    trackInProgressCancel(order, 'cancelOrderToStaffFinal', reason);
    startSalesforceChat({restaurant, order, useCase: 'CANCEL_ORDER'});
  };

  const [edit, isChecking] = useOneAtATime(() => dispatch(editOpenOrder(EDIT_ORDER_ORIGIN.CANCEL_ORDER)));
  const changeOrderInstead = () => {
    if (hasHalfHalfSubsidy(order)) {
      trackCancelHalfHalf(reason, 'changeToFullAmount');
      openReadonly(order);
    } else if (isInProgressWithoutSubsidy(order)) {
      trackInProgressCancel(order, 'reviseOrder', reason);
      edit();
    }
  };

  const closeUntil = (time: Date) => {
    setReopening(undefined);
    if (reopening) void dispatch(onSelectedCloseTime(reopening.cancellation, time));
  };

  return (
    <CustomSafeAreaView style={styles.page} testID="orderCancelConfirm_page">
      <Cancelling />
      <EditNotices />
      <Spinner visible={isChecking} />
      {reopening && <NotAvailableModal times={reopening.times} onSetCloseTime={closeUntil} />}
      <ScrollView contentContainerStyle={styles.content}>
        <AppText role="heading" fontWeight="Bold" fontSize="S18">
          {t('order.confirmCancelHalfHalf.call_customer')}
        </AppText>
        <CustomerCard order={order} reason={reason} takeStep={takeStep} />
        <CallGuide order={order} reason={reason} />
        {hasLimits && <CancelLimits {...{order, restaurant, windowSeconds, quota}} />}
      </ScrollView>
      <FootBar>
        {canChangeOrderInstead && (
          <AppButton
            mode="flat"
            text={changeButtonText}
            onPress={() => takeStep(changeOrderInstead)}
            testID="orderCancelConfirm_back"
          />
        )}
        {hasLimits && (
          <DurationCountdownButton
            fromTime={order.acceptedTime ?? 0}
            timeToChange={windowSeconds}
            beforeText={cancelButtonText}
            afterText={t('order.inProgressCancel.cancelSupport')}
            onPress={() => takeStep(cancelOrContactSupport)}
            testID="orderCancelConfirm_cancel"
          />
        )}
        {hasPlainCancelButton && (
          <AppButton
            text={cancelButtonText}
            onPress={() => takeStep(onConfirmCancel)}
            testID="orderCancelConfirm_cancel"
          />
        )}
      </FootBar>
    </CustomSafeAreaView>
  );
}

/** Lets staff call the customer, with a guide for the call, and then cancel the order or change it. */
const OrderCancelConfirm: Screen<Params> = ({route, navigation}) => {
  const flow = useCancelFlow(route.params);
  const reason = String(route.params?.reason ?? '');
  return flow ? <Confirmation flow={{...flow, reason}} navigation={navigation} /> : null;
};

const styles = StyleSheet.create({
  page: {backgroundColor: Gray.white},
  content: {...Column.Form, gap: Space.S24, padding: Space.S16},
});

export default OrderCancelConfirm;

import {useEffect, useLayoutEffect, useState} from 'react';
import {StyleSheet} from 'react-native';

import type {Screen, ScreenProps} from '@/base/screen';
import {useOneAtATime} from '@/base/useOneAtATime';
import {useRemoveCancelOrderLimitEnabled} from '@/config/flags';
import {getCancelLimits, isWithinCancelWindow, selectBusinessOf} from '@/features/orders/order/cancelLimits';
import {confirmCancellation} from '@/features/orders/order/cancelOrder';
import {isHalfHalfReason, isStandardReason} from '@/features/orders/order/cancelReasons';
import {hasHalfHalfSubsidy, isInProgressWithoutSubsidy} from '@/features/orders/order/cancelTerms';
import {EditNotices} from '@/features/orders/order/components/EditNotices';
import {editOpenOrder} from '@/features/orders/order/operations/editOpenOrder';
import {EDIT_ORDER_ORIGIN} from '@/features/orders/order/operations/orderGates';
import {t, useTranslationUpdates} from '@/i18n/i18n';
import {startSalesforceChat} from '@/shared/support/supportChat';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {AppButton} from '@/ui/AppButton';
import {AppText} from '@/ui/AppText';
import {FootBar} from '@/ui/ButtonBar';
import {CustomSafeAreaView} from '@/ui/CustomSafeAreaView';
import {ScrollView} from '@/ui/ScrollView';
import {Spinner} from '@/ui/Spinner';
import {Column, Gray, Space} from '@/ui/tokens';
import {type Cancellation, continueUnlessOrderChanged} from '../../afterCancel';
import {
  trackCancelHalfHalf,
  trackConfirmCancelImpression,
  trackConfirmPagePress,
  trackImpressOrderCancel,
  trackInProgressCancel,
} from '../../cancelTracking';
import {describeClosingAfterCancel, onSelectedCloseTime} from '../../closeAfterCancel';
import {getReopeningTimes} from '../../closingTime';
import {CancelLimits} from '../../components/CancelLimits';
import {Cancelling} from '../../components/Cancelling';
import {type CancelFlow, type CancelParams, useCancelFlow} from '../../useCancelFlow';
import {CallGuide} from './CallGuide';
import {CustomerCard} from './CustomerCard';
import {cancelAfterCall, openReadonly} from './cancelAfterCall';
import {getConversation, getCustomerLocale, getTitle} from './conversation';
import {DurationCountdownButton} from './DurationCountdownButton';
import {NotAvailableModal} from './NotAvailableModal';

type Params = (NonNullable<CancelParams> & {reason?: string}) | undefined;
type ConfirmationProps = {flow: CancelFlow; reason: string} & Pick<ScreenProps, 'navigation'>;

function Confirmation({flow, reason, navigation}: ConfirmationProps) {
  const dispatch = useAppDispatch();
  const {order, restaurant} = flow;
  const newestRestaurant = useAppSelector(state => selectBusinessOf(state, order));
  const isUnlimited = useRemoveCancelOrderLimitEnabled();
  /** Set while staff choose when the shop opens again. */
  const [reopening, setReopening] = useState<{cancellation: Cancellation; times: Date[]}>();
  const {duration: windowSeconds, quota} = getCancelLimits(newestRestaurant);
  useTranslationUpdates(getCustomerLocale());
  const {cancelButtonText, backButtonText: changeButtonText} = getConversation(order, reason);
  const canChangeOrderInstead = isHalfHalfReason(reason) || reason === 'OUT_OF_STOCK';
  // The page has one cancel button, since only accepted and half-half orders get here. Once the time for cancelling is
  // over, the timed button contacts support.
  const hasTimedCancelButton = isInProgressWithoutSubsidy(order) && !isUnlimited;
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
  const [orderWhenOpened] = useState(order);
  const cancel = () => void dispatch(cancelAfterCall({...flow, order: orderWhenOpened}, reason, askReopeningTime));
  const takeStep = (step: () => void) => dispatch(continueUnlessOrderChanged(orderWhenOpened, step));

  const onConfirmCancel = () => {
    trackConfirmCancelImpression();
    // Standard reasons, such as "SHOP_CLOSED" and "OUT_OF_STOCK", may also close the shop or affect its menu, so an
    // alert asks staff to confirm. Other reasons only cancel the order, and this page has asked about that already.
    if (!isStandardReason(reason)) {
      cancel();
      return;
    }
    const closingText = describeClosingAfterCancel(reason, {restaurant, isFromConfirmPage: true});
    const onClose = () => trackConfirmPagePress('closeButton', reason);
    const onConfirm = () => {
      trackConfirmPagePress('confirmButton', reason);
      cancel();
    };
    dispatch(confirmCancellation(orderWhenOpened, {onClose, onConfirm, closingText}));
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
      // The customer pays the full price instead, so the order goes on as it is.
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
      {reopening && <NotAvailableModal reopeningTimes={reopening.times} onSetCloseTime={closeUntil} />}
      <ScrollView contentContainerStyle={styles.content}>
        <AppText role="heading" fontWeight="Bold" fontSize="S18">
          {t('order.confirmCancelHalfHalf.call_customer')}
        </AppText>
        <CustomerCard order={order} reason={reason} takeStep={takeStep} />
        <CallGuide order={order} reason={reason} />
        {hasTimedCancelButton && <CancelLimits {...{order, restaurant, windowSeconds, quota}} />}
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
        {hasTimedCancelButton && (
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
  return flow ? <Confirmation flow={flow} reason={reason} navigation={navigation} /> : null;
};

const styles = StyleSheet.create({
  page: {backgroundColor: Gray.white},
  content: {...Column.Form, gap: Space.S24, padding: Space.S16},
});

export default OrderCancelConfirm;

/*
 * Shows one red notice for all cancelled orders that wait in the store, with their count.
 * Dismissing it clears these notices, hides the toast and stops the sound. Pressing it tracks the
 * press and leads to the cancelled orders, after a check for unsaved changes.
 */
import {runWithUnsavedCheck} from '@/base/unsavedCheck';
import {t} from '@/i18n/i18n';
import {dismissCancelNotifications, mayOpenHistory, openCancelled} from '@/shared/alerts/cancelledOrders';
import {actionsNotification} from '@/shared/alerts/operations/notification';
import {stopCancelOrderSound} from '@/shared/alerts/orderSounds';
import {getStore} from '@/store/current';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {Icon} from '@/ui/Icon';
import {LocalNotification} from '@/ui/LocalNotification';
import {Gray, Red} from '@/ui/tokens';
import {trackToastAction} from './trackToastAction';

export function CancelNotificationToast() {
  const dispatch = useAppDispatch();
  const {cancelNotification, showCancelNotification} = useAppSelector(state => state.notification);
  if (!cancelNotification.length || !showCancelNotification) return null;

  const close = () => {
    dispatch(dismissCancelNotifications(cancelNotification.map(({data}) => data?.orderId)));
    dispatch(actionsNotification.setShowCancelNotification(false));
    stopCancelOrderSound();
  };
  const open = () => {
    trackToastAction('cancelOrderToast');
    const shops = cancelNotification.map(({data}) => data?.restaurantId);
    // The earliest notice sets the start, so that the page covers all of them: times 500 and 300
    // give 300. A notice without a time counts as now. The list isn't empty here, since the
    // component has returned null in that case.
    const since = Math.min(...cancelNotification.map(({time = Date.now()}) => time));
    const openPage = () => dispatch(openCancelled(shops, since));
    // With two notices, `others` has one entry, so no `onPress` is called.
    const markSingleOrderAsRead = () => {
      const [first, ...others] = cancelNotification;
      // The history doesn't mark orders as read. Staff without access to it see the order's own page, which does so
      // itself.
      if (others.length === 0 && mayOpenHistory(getStore().getState())) first?.onPress?.();
    };
    runWithUnsavedCheck(openPage, markSingleOrderAsRead, stopCancelOrderSound);
  };
  return (
    <LocalNotification
      backgroundColor={Red[10]}
      borderColor={Red[300]}
      icon={<Icon name="CancelOrder" color={Red[600]} />}
      onDismiss={close}
      onPress={open}
      testID="notification_toast_cancelOrder"
      text={t('notification.order.cancel.title', {count: cancelNotification.length})}
      textColor={Gray[700]}
    />
  );
}

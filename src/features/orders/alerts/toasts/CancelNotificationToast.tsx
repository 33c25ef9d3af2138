import {leadOn, navigate} from '@/base/navigate';
import {t} from '@/i18n/i18n';
import {actionsNotification} from '@/shared/alerts/operations/notification';
import {stopCancelOrderSound} from '@/shared/alerts/orderSounds';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {Icon} from '@/ui/Icon';
import {LocalNotification} from '@/ui/LocalNotification';
import {Gray, Red} from '@/ui/tokens';
import {trackToast} from './trackToast';

export function CancelNotificationToast() {
  const dispatch = useAppDispatch();
  const {cancelNotification, showCancelNotification} = useAppSelector(state => state.notification);
  if (!cancelNotification.length || !showCancelNotification) return null;

  const close = () => {
    dispatch(actionsNotification.resetCancelNotification());
    dispatch(actionsNotification.setShowCancelNotification(false));
    stopCancelOrderSound();
  };
  const open = () => {
    trackToast('cancelOrderToast');
    const [first, ...others] = cancelNotification;
    leadOn(
      () => navigate('orderHistory', {status: 'CANCELED'}),
      () => others.length === 0 && first?.onPress?.(),
      close,
    );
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

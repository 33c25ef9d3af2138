import {runWithUnsavedCheck} from '@/base/unsavedCheck';
import {t} from '@/i18n/i18n';
import {actionsNotification} from '@/shared/alerts/operations/notification';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {Icon} from '@/ui/Icon';
import {LocalNotification} from '@/ui/LocalNotification';
import {Gray} from '@/ui/tokens';
import {trackToastAction} from './trackToastAction';

/**
 * The notice of a shop that the platform has closed until staff open it by hand. If there are several such shops, their
 * notices show one after the other.
 */
export function ManualOpenNotificationToast() {
  const dispatch = useAppDispatch();
  const [first] = useAppSelector(state => state.notification.manualOpenNotification);
  if (!first) return null;

  const close = () => {
    dispatch(actionsNotification.removeManualOpenNotification(first.data?.restaurantId));
    dispatch(actionsNotification.setShowManualOpenNotification(false));
  };
  const {onPress} = first;
  const open = () => {
    trackToastAction('manualOpenToast');
    runWithUnsavedCheck(() => onPress?.(), close);
  };
  return (
    <LocalNotification
      borderColor={Gray[100]}
      buttonText={t('notification.manualOpen.buttonRevamp')}
      icon={<Icon name="Store" />}
      onDismiss={close}
      onPress={onPress && open}
      testID="notification_toast_manualOpen"
      text={t('notification.manualOpen.title', {value: first.text})}
    />
  );
}

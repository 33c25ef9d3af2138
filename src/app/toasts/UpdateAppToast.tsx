/*
 * Shows a notice for as long as the store's `appReady.updateAppToast` is set. A press records the
 * action and starts to open the store listing without waiting for it, and leaves the notice in
 * place. The component keeps no state of its own, so closing works only through `onClose`, whose
 * owner has to end the notice.
 */
import {execPromise} from '@/base/execPromise';
import {trackToastAction} from '@/features/orders/alerts/toasts/trackToastAction';
import {t} from '@/i18n/i18n';
import {openAppStoreListing} from '@/shared/appStore/openAppStoreListing';
import {useAppSelector} from '@/store/hooks';
import {animateNextLayout} from '@/ui/animation';
import {LocalNotification} from '@/ui/LocalNotification';
import {Gray} from '@/ui/tokens';

/** Tells staff that there is a new version of the app, until they close the toast. */
export function UpdateAppToast({onClose}: {onClose: () => void}) {
  const isOutdated = useAppSelector(state => state.appReady.updateAppToast);
  if (!isOutdated) return null;

  const open = () => {
    trackToastAction('appUpdateToast');
    void execPromise(openAppStoreListing());
  };
  const close = () => {
    onClose();
    animateNextLayout();
  };
  return (
    <LocalNotification
      borderColor={Gray[100]}
      buttonText={t('notification.updateApp.buttonRevamp')}
      onDismiss={close}
      onPress={open}
      testID="notification_toast_updateApp"
      text={t('notification.updateApp.title')}
    />
  );
}

import {execPromise} from '@/base/execPromise';
import {loadWithRetries} from '@/base/loadWithRetries';
import {notifications} from '@/device/notifications';

/** Browsers start no page in the background, so this only handles presses on notifications. */
export function registerBackgroundWork() {
  notifications.onPress(async notification => {
    const {onNotificationOpen} = await loadWithRetries(() => import('@/features/orders/alerts/openNotification'));
    await execPromise(onNotificationOpen(notification));
  });
}

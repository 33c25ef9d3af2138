import {execPromise} from '@/base/execPromise';
import {loadSurely} from '@/base/loadSurely';
import {notifications} from '@/device/notifications';

/** Nothing starts a page without a screen. It only hears when its notifications are pressed. */
export function registerBackgroundWork() {
  notifications.onPress(async notification => {
    const {onNotificationOpen} = await loadSurely(() => import('@/features/orders/alerts/openNotification'));
    await execPromise(onNotificationOpen(notification));
  });
}

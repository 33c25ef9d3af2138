import {execPromise} from '@/base/execPromise';
import {fireAndForget} from '@/base/fireAndForget';
import {facts} from '@/device/facts';
import {notifications} from '@/device/notifications';
import {permissions} from '@/device/permissions';
import {t} from '@/i18n/i18n';
import {getStore} from '@/store/current';
import {actionsAlert} from '@/store/operations/alert';
import {isAnnouncementNotification, isDeeplinkNotification, isInboxNotification} from './notificationKinds';
import {onNotificationOpen} from './openNotification';
import type {IncomingMessage} from './orderEvent';

/** Shows the notification. If the app can't show notifications, shows an alert with the same text. */
export async function showImportant(message: IncomingMessage) {
  const id = 'importantNotification';
  const {data, notification} = message;
  const {title = '', body = ''} = notification ?? {};
  if (await notifications.isAllowed()) {
    const [, failure] = await execPromise(notifications.show({id, channelId: id, title, body, data}));
    // Browsers on Android can't show notifications, even if the user allows them.
    if (!failure) return;
  }
  // Some browsers only ask for the permission during a press, such as on a button of this alert.
  const askInBrowser = () => facts.os === 'web' && fireAndForget(permissions.request(['notifications']));
  const open = () => {
    askInBrowser();
    fireAndForget(onNotificationOpen({data}));
  };
  const hasPage =
    isAnnouncementNotification(message) || isInboxNotification(message) || isDeeplinkNotification(message);
  const buttons = [
    {text: t('common.close'), onPress: askInBrowser},
    ...(hasPage ? [{text: t('common.seeMore'), onPress: open}] : []),
  ];
  getStore().dispatch(actionsAlert.setCustomAlert(title, body, buttons));
}

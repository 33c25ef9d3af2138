import {startActivityAsync} from 'expo-intent-launcher';
import {Linking, Platform} from 'react-native';
import notifee, {AndroidImportance, AuthorizationStatus, EventType} from 'react-native-notify-kit';

import {backgroundTimer} from '../backgroundTimer';
import {facts} from '../facts';
import type {Notifications} from './types';

// Ignore presses on pushed notifications here, since the push package handles them.
if (Platform.OS === 'ios') notifee.setNotificationConfig({ios: {handleRemoteNotifications: false}}).catch(() => {});

/** True if this process has started the foreground service, and not stopped it. The service ends with the process. */
let isServiceRunning = false;

export const notifications: Notifications = {
  createChannel: async ({isImportant, ...channel}) => {
    await notifee.createChannel({...channel, ...(isImportant && {importance: AndroidImportance.HIGH})});
  },
  onBackgroundPress: handler =>
    notifee.onBackgroundEvent(async ({type, detail: {pressAction, notification}}) => {
      const isPress = type === EventType.ACTION_PRESS || type === EventType.PRESS;
      if (isPress && pressAction) await handler(pressAction.id, {...notification});
    }),
  onPress: handler =>
    void notifee.onForegroundEvent(({type, detail: {notification}}) => {
      if (type === EventType.PRESS && notification) handler(notification);
    }),
  registerForegroundService: task => {
    if (Platform.OS !== 'android') return;
    notifee.registerForegroundService(() => {
      // Otherwise the order channel disconnects when the screen turns off.
      backgroundTimer.stayAwake();
      task();
      // The service would stop if this promise resolved.
      return new Promise(() => {});
    });
  },
  stopForegroundService: async () => {
    // If no service is running, the package would start one just to stop it. Android ends an app that does this in the
    // background.
    if (!isServiceRunning) return;
    isServiceRunning = false;
    backgroundTimer.letSleep();
    await notifee.stopForegroundService();
  },
  show: async ({channelId, service, ...notification}) => {
    await notifee.displayNotification({
      ...notification,
      android: {
        channelId,
        smallIcon: 'ic_stat_notification',
        pressAction: {id: 'default'},
        ...(service && {
          asForegroundService: true,
          // The app shows this notification repeatedly, to keep the service running.
          onlyAlertOnce: true,
          actions: [{title: service.buttonTitle, pressAction: {id: service.buttonId, launchActivity: 'default'}}],
        }),
      },
      ios: {foregroundPresentationOptions: {banner: true}},
    });
    if (service) isServiceRunning = true;
  },
  hide: id => notifee.cancelNotification(id),
  setBadge: count => notifee.setBadgeCount(count),
  settings: () => notifee.getNotificationSettings(),
  isAllowed: async () => (await notifee.getNotificationSettings()).authorizationStatus > AuthorizationStatus.DENIED,
  openSettings: async () => {
    if (Platform.OS === 'ios') await Linking.openURL('app-settings://notification');
    else await notifee.openNotificationSettings();
  },
  batteryRestrictions: async () => {
    const [isOptimized, manager] = await Promise.all([
      notifee.isBatteryOptimizationEnabled(),
      notifee.getPowerManagerInfo(),
    ]);
    return {isOptimized, manager};
  },
  askForBatteryExemption: async () => {
    if (Platform.OS !== 'android' || !(await notifee.isBatteryOptimizationEnabled())) return;
    await startActivityAsync('android.settings.REQUEST_IGNORE_BATTERY_OPTIMIZATIONS', {
      data: `package:${facts.appId}`,
    });
  },
};

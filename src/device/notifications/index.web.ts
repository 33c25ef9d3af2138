import type {Notifications, PressedNotification} from './types';

let press = (_notification: PressedNotification) => {};

/** Browsers have no channels and no foreground service. */
export const notifications: Notifications = {
  createChannel: async () => {},
  onBackgroundPress: () => {},
  onPress: handler => {
    press = handler;
  },
  registerForegroundService: () => {},
  stopForegroundService: async () => {},
  show: async ({id, title, body, data}) => {
    if (!(await notifications.isAllowed())) return;
    new Notification(title, {body, tag: id}).onclick = () => {
      window.focus();
      press({id, data});
    };
  },
  setBadge: async () => {},
  settings: async () => ({permission: 'Notification' in window ? Notification.permission : 'denied'}),
  isAllowed: async () => 'Notification' in window && Notification.permission === 'granted',
  openSettings: async () => {},
  batteryRestrictions: async () => ({isOptimized: false, manager: {}}),
  askForBatteryExemption: async () => {},
};

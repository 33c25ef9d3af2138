/*
 * Shows notifications through the browser's Notification API. `onPress` keeps a single handler,
 * which a click on a notification calls, and `show` remembers what it created so that `hide` can
 * close it by id.
 */
import type {Notifications, PressedNotification} from './types';

let press = (_notification: PressedNotification) => {};

/** The latest notification of each id. */
const shown = new Map<string | undefined, Notification>();

/** Browsers have no channels and no foreground service. */
export const notifications: Notifications = {
  createChannel: async () => {},
  onBackgroundPress: () => {},
  onPress: handler => {
    press = handler;
  },
  registerForegroundService: () => {},
  stopForegroundService: async () => {},
  show: async ({id, title, body, data, service}) => {
    // Permission is checked at each call, and without it the notification is dropped silently.
    if (service || !(await notifications.isAllowed())) return;
    const notification = new Notification(title, {body, tag: id});
    notification.onclick = () => {
      window.focus();
      // Reads `press` at the time of the click, so a handler that was set later gets it, too.
      press({id, data});
    };
    shown.set(id, notification);
  },
  hide: async id => shown.get(id)?.close(),
  setBadge: async () => {},
  settings: async () => ({permission: 'Notification' in window ? Notification.permission : 'denied'}),
  isAllowed: async () => 'Notification' in window && Notification.permission === 'granted',
  openSettings: async () => {},
  batteryRestrictions: async () => ({isOptimized: false, manager: {}}),
  askForBatteryExemption: async () => {},
};

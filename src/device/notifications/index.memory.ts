/*
 * Keeps notifications in memory instead of showing them. Handlers that the app registers replace
 * the placeholder functions in `device`, so a press before registration does nothing. Other calls
 * leave their trace in the arrays or in the counters of `device`.
 */
import type {NotificationChannel, Notifications, PressedNotification, ShownNotification} from './types';

export const channels: NotificationChannel[] = [];

export const shown: ShownNotification[] = [];

/** The device as tests see it: they press notifications, start the foreground service, and read what was called. */
export const device = {
  pressAction: async (_actionId: string, _notification: PressedNotification) => {},
  press: (_notification: PressedNotification) => {},
  startService: () => {},
  stops: 0,
  exemptionRequests: 0,
  badge: 0,
  isAllowed: true,
  settingsOpened: 0,
};

export const notifications: Notifications = {
  createChannel: async channel => void channels.push(channel),
  onBackgroundPress: handler => void (device.pressAction = handler),
  onPress: handler => void (device.press = handler),
  registerForegroundService: task => void (device.startService = task),
  stopForegroundService: async () => void device.stops++,
  show: async notification => {
    shown.push(notification);
    // Runs the registered task at each such notification, even if the service wasn't stopped in
    // between.
    if (notification.service) device.startService();
  },
  // Empties and refills the same array, since importers hold a reference to it. Several entries
  // with one id all go, as `show` only appends.
  hide: async id => void shown.splice(0, shown.length, ...shown.filter(notification => notification.id !== id)),
  setBadge: async count => void (device.badge = count),
  settings: async () => ({authorizationStatus: 1}),
  isAllowed: async () => device.isAllowed,
  openSettings: async () => void device.settingsOpened++,
  batteryRestrictions: async () => ({isOptimized: false, manager: {}}),
  askForBatteryExemption: async () => void device.exemptionRequests++,
};

/** A kind of notification, which the user can silence in the system's settings. What is left out is the system's choice. */
export type NotificationChannel = {
  id: string;
  name: string;
  description?: string;
  /** A sound of the app's resources, or "default". */
  sound?: string;
  vibration?: boolean;
  isImportant?: boolean;
};

export type DeviceNotification = {id?: string; data?: Record<string, unknown>};

export type ShownNotification = {
  /** A second one with the id takes the place of the first. */
  id?: string;
  /** Android's channel. */
  channelId: string;
  title: string;
  body: string;
  data?: Record<string, string>;
  /** Keeps Android's foreground service running; its button opens the app. */
  service?: {buttonId: string; buttonTitle: string};
};

/** Notifications that the app itself shows, and Android's foreground service, which lives by one of them. */
export type Notifications = {
  /** Android only; elsewhere there are no channels. */
  createChannel: (channel: NotificationChannel) => Promise<void>;
  /** A button of a notification was pressed while the app was not in front, or the notification itself: "default". */
  onAction: (handler: (actionId: string, notification: DeviceNotification) => Promise<void>) => void;
  /** A notification was pressed while the app was in front. */
  onPress: (handler: (notification: DeviceNotification) => void) => void;
  /** What Android's foreground service does. The service lasts until it is stopped, also after the task. */
  registerForegroundService: (task: () => void) => void;
  stopForegroundService: () => Promise<void>;
  show: (notification: ShownNotification) => Promise<void>;
  /** The number on the app's icon; 0 takes it away. */
  setBadge: (count: number) => Promise<void>;
  /** What the user allows, as the system tells it; for support to read. */
  settings: () => Promise<object>;
  isAllowed: () => Promise<boolean>;
  /** The system's page where the user allows them. Browsers have none that a page could open. */
  openSettings: () => Promise<void>;
  /** What Android may do to an app in the background, as the system tells it. */
  batteryRules: () => Promise<{isOptimized: boolean; manager: object}>;
  /** Asks the user to leave the app out of them, unless it is. */
  liftBatteryRules: () => Promise<void>;
};

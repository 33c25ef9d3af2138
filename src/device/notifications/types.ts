/** A kind of notification that users can silence in the system's settings. Absent members get the system's default. */
export type NotificationChannel = {
  id: string;
  name: string;
  description?: string;
  /** The name of a sound in the app's resources, or "default". */
  sound?: string;
  vibration?: boolean;
  isImportant?: boolean;
};

export type PressedNotification = {id?: string; data?: Record<string, unknown>};

export type ShownNotification = {
  /** A later notification with the same id replaces this one. */
  id?: string;
  channelId: string;
  title: string;
  body: string;
  data?: Record<string, string>;
  /** If given, the notification keeps Android's foreground service running, and has a button that opens the app. */
  service?: {buttonId: string; buttonTitle: string};
};

/** Notifications that the app itself shows, and Android's foreground service, which needs a visible notification. */
export type Notifications = {
  /** Creates a channel, on Android only. */
  createChannel: (channel: NotificationChannel) => Promise<void>;
  /** Handles presses in the background. `actionId`: the pressed button, or "default" for the notification itself. */
  onBackgroundPress: (handler: (actionId: string, notification: PressedNotification) => Promise<void>) => void;
  /** Handles presses on a notification while the app is in the foreground. */
  onPress: (handler: (notification: PressedNotification) => void) => void;
  /**
   * Sets the task that runs when Android's foreground service starts. The service goes on after the task has ended,
   * until `stopForegroundService` is called.
   */
  registerForegroundService: (task: () => void) => void;
  stopForegroundService: () => Promise<void>;
  show: (notification: ShownNotification) => Promise<void>;
  /** Removes the notification with this id. */
  hide: (id: string) => Promise<void>;
  /** Sets the number on the app's icon; 0 removes it. */
  setBadge: (count: number) => Promise<void>;
  /** Returns the system's record of the user's notification settings, for the log that support reads. */
  settings: () => Promise<object>;
  isAllowed: () => Promise<boolean>;
  /** Opens the system's notification settings. Does nothing in browsers. */
  openSettings: () => Promise<void>;
  /** Returns whether Android restricts the app in the background to save battery, and the details, for the log. */
  batteryRestrictions: () => Promise<{isOptimized: boolean; manager: object}>;
  /** If Android restricts the app, asks the user to exempt it. */
  askForBatteryExemption: () => Promise<void>;
};

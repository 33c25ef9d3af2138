/** A push message as its service delivers it. */
export type PushMessage = {
  data?: Record<string, unknown>;
  notification?: {title?: string; body?: string};
  /** The push service's own id of the message. */
  messageId?: string;
  sentTime?: number;
};

type Listener = (message: PushMessage) => void;

/** Push messages for the app's screens. `pushMessages` handles those that come in the background. */
export type Push = {
  /** Returns true if the device can receive push messages. */
  isSupported: () => Promise<boolean>;
  /** Asks the user for permission: on iOS at once, in browsers at the next press. Does nothing on Android. */
  requestPermission: () => Promise<void>;
  /** Returns the token by which the push service finds this device. */
  getToken: () => Promise<string>;
  /** Returns the token of the system's own push service: Apple's on iOS, otherwise the same as `getToken`. */
  getPlatformToken: () => Promise<string | null>;
  /** Returns the message whose notification started the app, at the first call only. */
  takeLaunchMessage: () => Promise<PushMessage | undefined>;
  /** Calls the listener with messages that come in the foreground. */
  onMessage: (listener: Listener) => () => void;
  /** Calls the listener when the user presses a message's notification, which brings the app to the foreground. */
  onOpened: (listener: Listener) => () => void;
  /** True if the system itself plays a sound for messages that come in the background. */
  systemRings: boolean;
};

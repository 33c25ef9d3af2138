/** A push message as its service delivers it. */
export type PushMessage = {
  data?: Record<string, unknown>;
  notification?: {title?: string; body?: string};
  /** The push service's own id of the message. */
  messageId?: string;
  sentTime?: number;
};

type Listener = (message: PushMessage) => void;

/** Push messages while a screen is there; `pushMessages` has those that come without one. */
export type Push = {
  /** Whether the device can get push messages at all. */
  isSupported: () => Promise<boolean>;
  /** Asks the user, where the push service has to. */
  requestPermission: () => Promise<void>;
  /** The device's address for push messages. */
  getToken: () => Promise<string>;
  /** The address that other services of the device's maker know it by. */
  getPlatformToken: () => Promise<string | null>;
  /** The message whose notification started the app, given once. */
  takeLaunchMessage: () => Promise<PushMessage | undefined>;
  /** Hears of the messages that come while the app is in front; returns what ends it. */
  onMessage: (listener: Listener) => () => void;
  /** Hears when the press on a message's notification brings the app to the front. */
  onOpened: (listener: Listener) => () => void;
  /** Whether the system itself rings for messages that come while the app isn't in front. */
  systemRings: boolean;
};

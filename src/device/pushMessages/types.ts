/** `notification`: what the system shows, and rings for. */
export type PushMessage = {messageId?: string; data?: Record<string, unknown>; notification?: object};

/** Messages that the platform's servers push to the device. */
export type PushMessages = {
  /** Takes each message that comes while the app is not in front, also when the system starts it for that alone. */
  onBackgroundMessage: (handler: (message: PushMessage) => Promise<void>) => void;
};

/** `notification`: if present, the system shows the message, with a sound. */
export type PushMessage = {messageId?: string; data?: Record<string, unknown>; notification?: object};

/** Messages that the platform's servers push to the device while the app is in the background. */
export type PushMessages = {
  /** Handles each message that comes in the background. The system may start the app only for that. */
  onBackgroundMessage: (handler: (message: PushMessage) => Promise<void>) => void;
};

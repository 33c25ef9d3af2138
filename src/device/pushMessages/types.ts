/** `notification`: if present, the system shows the message, with a sound. */
export type PushMessage = {messageId?: string; data?: Record<string, unknown>; notification?: object};

/** Messages that the platform's servers push to the device while the app is in the background. */
export type PushMessages = {
  /**
   * Handles each message that comes in the background. If the app isn't running, the system may start it just to call
   * this handler.
   */
  onBackgroundMessage: (handler: (message: PushMessage) => Promise<void>) => void;
};

/** Keeps what a screen shows out of the app switcher's preview, of screenshots and of recordings. */
export type ScreenGuard = {
  forbid: () => Promise<void>;
  allow: () => Promise<void>;
};

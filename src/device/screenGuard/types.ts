/** Hides the screen's content in the app switcher, in screenshots and in recordings. */
export type ScreenGuard = {
  forbid: () => Promise<void>;
  allow: () => Promise<void>;
};

export type ScreenReader = {
  /** If the user has a screen reader on, it reads the text aloud, after the text that it is reading now. */
  say: (text: string) => void;
};

export type ScreenReader = {
  /** Says a text to those who have one running, wherever they are in the app, after what it is saying already. */
  say: (text: string) => void;
};

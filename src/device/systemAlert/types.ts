export type SystemAlertButton = {
  text: string;
  onPress?: () => void;
  /** The browser's escape key presses it. */
  style?: 'cancel';
};

/**
 * The platform's own alert, which lies over everything the app draws. Takes up to three buttons. `onDismiss`: the
 * system took it away without an answer.
 */
export type ShowSystemAlert = (
  title: string,
  message: string,
  buttons: SystemAlertButton[],
  onDismiss?: () => void,
) => void;

/** The short note that Android lays over everything for a moment. Other systems have none. */
export type ShowSystemToast = (text: string) => void;

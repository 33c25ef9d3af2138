export type SystemAlertButton = {
  text: string;
  onPress?: () => void;
  /** In browsers, the Escape key presses this button. */
  style?: 'cancel';
};

/**
 * Shows the system's own alert on top of the whole app, with up to three buttons. `onDismiss`: called if the alert
 * closes without a press on a button.
 */
export type ShowSystemAlert = (
  title: string,
  message: string,
  buttons: SystemAlertButton[],
  onDismiss?: () => void,
) => void;

/** Shows Android's own toast, on top of everything. Does nothing on other systems. */
export type ShowSystemToast = (text: string) => void;

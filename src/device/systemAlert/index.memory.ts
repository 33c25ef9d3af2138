/*
 * Records alerts and toasts in arrays, oldest first, instead of showing them. Nothing here presses
 * a button, calls `onDismiss` or removes an entry.
 */
import type {ShowSystemAlert, ShowSystemToast, SystemAlertButton} from './types';

/** Tests press a button by calling its `onPress`. */
export const shownAlerts: {title: string; message: string; buttons: SystemAlertButton[]; onDismiss?: () => void}[] = [];

export const showSystemAlert: ShowSystemAlert = (title, message, buttons, onDismiss) => {
  shownAlerts.push({title, message, buttons, onDismiss});
};

export const shownToasts: string[] = [];

export const showSystemToast: ShowSystemToast = text => void shownToasts.push(text);

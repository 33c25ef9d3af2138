import type {ShowSystemAlert, SystemAlertButton} from './types';

/** The alerts that tests find shown; press a button by calling its `onPress`. */
export const shownAlerts: {title: string; message: string; buttons: SystemAlertButton[]}[] = [];

export const showSystemAlert: ShowSystemAlert = (title, message, buttons) => {
  shownAlerts.push({title, message, buttons});
};

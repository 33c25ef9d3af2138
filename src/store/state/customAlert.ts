import {createSlice, original, type PayloadAction} from '@reduxjs/toolkit';
import type {ReactNode} from 'react';
import type {ImageSourcePropType} from 'react-native';

export type AlertButton = {text: string; onPress?: () => void};
/** A link below the message. `textUrl`: the text of the link. */
export type AlertFooter = {textUrl: string | null; url: string | null};
export type AlertAlign = 'left' | 'center' | 'right';

export type CustomAlert = {
  title: string;
  message: ReactNode;
  /** One to three buttons. */
  buttons: AlertButton[];
  footerUrl: AlertFooter;
  textAlign: {titleAlign: AlertAlign; messageAlign: AlertAlign};
  imageSource?: ImageSourcePropType;
  /** Called when the alert appears. */
  impressionTracker?: () => void;
  /** Whether the device's back button closes the alert. */
  canGoBack?: boolean;
  showCloseIcon: boolean;
  /** The alert that this one covers, and that shows again afterwards. */
  behind?: CustomAlert;
};

type NoAlert = Record<string, never>;
type State = CustomAlert | NoAlert;

const noAlert = {} as State;

export const isAlert = (state: State | undefined): state is CustomAlert => state !== undefined && 'title' in state;

/** Returns the alert with those behind it, but without those that match. */
function removeAlerts(alert: State | undefined, isRemoved: (alert: CustomAlert) => boolean): CustomAlert | undefined {
  if (!isAlert(alert)) return undefined;
  const behind = removeAlerts(alert.behind, isRemoved);
  if (isRemoved(alert)) return behind;
  return behind === alert.behind ? alert : {...alert, behind};
}

/** Also true if the alert is behind others. */
export const isAlertStillOpen = (alert: State | undefined, buttons: AlertButton[]): boolean =>
  isAlert(alert) && (alert.buttons === buttons || isAlertStillOpen(alert.behind, buttons));

/** The alert on screen, or an empty record. The array of buttons identifies an alert. */
const slice = createSlice({
  name: 'customAlert',
  initialState: noAlert,
  reducers: {
    setCustomAlert: (state, {payload}: PayloadAction<CustomAlert | null | undefined>) => {
      if (!payload) return state;
      // If an alert with the same text is open already, the new one replaces it, so that staff read the text only once.
      const hasSameText = ({title, message}: CustomAlert) => title === payload.title && message === payload.message;
      return {...payload, behind: removeAlerts(original(state), hasSameText)};
    },
    /** Closes the alert with these buttons, in front or behind others. */
    closeCustomAlert: (state, {payload}: PayloadAction<AlertButton[]>) =>
      // `state` has copies of the arrays, made by Immer.
      removeAlerts(original(state), ({buttons}) => buttons === payload) ?? noAlert,
    resetCustomAlert: () => noAlert,
  },
});

export const eventCustomAlert = slice.actions;
export default slice.reducer;

import {createSlice, original, type PayloadAction} from '@reduxjs/toolkit';
import type {ReactNode} from 'react';
import type {ImageSourcePropType} from 'react-native';

export type AlertButton = {text: string; onPress?: () => void};
export type AlertFooter = {textUrl: string | null; url: string | null};
export type AlertAlign = 'left' | 'center' | 'right';

export type CustomAlert = {
  title: string;
  /** The rich message when one was given, else the plain text. */
  message: ReactNode;
  /** One to three. */
  buttons: AlertButton[];
  footerUrl: AlertFooter;
  textAlign: {titleAlign: AlertAlign; messageAlign: AlertAlign};
  imageSource?: ImageSourcePropType;
  /** Called when the alert appears. */
  impressionTracker?: () => void;
  /** Whether the device's back button closes the alert. */
  canGoBack?: boolean;
  showCloseIcon: boolean;
  /** The one that it came over, which nobody has answered yet. */
  behind?: CustomAlert;
};

type NoAlert = Record<string, never>;

const initialState: CustomAlert | NoAlert = {};

type State = CustomAlert | NoAlert;

export const isAlert = (state: State | undefined): state is CustomAlert => state !== undefined && 'title' in state;

function without(alert: State | undefined, isMeant: (alert: CustomAlert) => boolean): CustomAlert | undefined {
  if (!isAlert(alert)) return undefined;
  const behind = without(alert.behind, isMeant);
  if (isMeant(alert)) return behind;
  return behind === alert.behind ? alert : {...alert, behind};
}

/** Whether the alert with these buttons still waits for an answer, in front or behind others. */
export const isUnanswered = (alert: State | undefined, buttons: AlertButton[]): boolean =>
  isAlert(alert) && (alert.buttons === buttons || isUnanswered(alert.behind, buttons));

/**
 * The in-app alert on screen; an empty record when there is none. Some come by themselves, over others that staff have to
 * read: what they came over shows again after them.
 */
const slice = createSlice({
  name: 'customAlert',
  initialState: initialState as State,
  reducers: {
    setCustomAlert: (state, {payload}: PayloadAction<CustomAlert | null | undefined>) => {
      if (!payload) return state;
      // Nobody has to read the same twice.
      const isSame = ({title, message}: CustomAlert) => title === payload.title && message === payload.message;
      return {...payload, behind: without(original(state), isSame)};
    },
    /** Takes away the alert with these buttons, wherever it stands. */
    closeCustomAlert: (state, {payload}: PayloadAction<AlertButton[]>) =>
      without(original(state), ({buttons}) => buttons === payload) ?? initialState,
    /** Takes away all of them. */
    resetCustomAlert: () => initialState,
  },
});

export const eventCustomAlert = slice.actions;
export default slice.reducer;

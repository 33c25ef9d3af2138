import {createSlice, type PayloadAction} from '@reduxjs/toolkit';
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
};

type NoAlert = Record<string, never>;

const initialState: CustomAlert | NoAlert = {};

/** The in-app alert on screen; an empty record when there is none. */
const slice = createSlice({
  name: 'customAlert',
  initialState: initialState as CustomAlert | NoAlert,
  reducers: {
    setCustomAlert: (state, {payload}: PayloadAction<CustomAlert | null | undefined>) => payload ?? state,
    resetCustomAlert: () => initialState,
  },
});

export const eventCustomAlert = slice.actions;
export default slice.reducer;

import {createAction, type UnknownAction} from '@reduxjs/toolkit';
import type {ReactNode} from 'react';
import type {StyleProp, ViewStyle} from 'react-native';

/** The short message near the bottom of the screen; without a text there is none. */
export type Toast = {
  text?: string;
  iconLeft?: ReactNode;
  /** A text is drawn as a label. */
  iconRight?: ReactNode;
  onPress?: () => void;
  /** Milliseconds until it fades. */
  timeout: number;
  style?: StyleProp<ViewStyle>;
};

export const eventToast = {
  showToast: createAction<Toast | undefined>('toast/showToast'),
  closeToast: createAction('toast/closeToast'),
};

const noToast: Toast = {timeout: 4000};

// Not a slice: those freeze what they are given, and a frozen element may not draw.
export default function toast(state: Toast | undefined = noToast, action: UnknownAction): Toast {
  if (eventToast.showToast.match(action)) return action.payload ?? state;
  return eventToast.closeToast.match(action) ? noToast : state;
}

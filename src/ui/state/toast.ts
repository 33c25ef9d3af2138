import {createAction, type UnknownAction} from '@reduxjs/toolkit';
import type {ReactNode} from 'react';
import type {StyleProp, ViewStyle} from 'react-native';

/** Without `text`, no toast shows. */
export type Toast = {
  text?: string;
  iconLeft?: ReactNode;
  /** An icon, or a text that is drawn as a label. */
  iconRight?: ReactNode;
  onPress?: () => void;
  /** Milliseconds until the toast fades out. */
  timeout: number;
  style?: StyleProp<ViewStyle>;
};

export const eventToast = {
  /** The toast is optional, but `actionsToast.show` always passes one. */
  showToast: createAction<Toast | undefined>('toast/showToast'),
  closeToast: createAction('toast/closeToast'),
};

const noToast: Toast = {timeout: 4000};

// Not a slice: slices freeze their state, and frozen React elements may fail to draw.
export default function toast(state: Toast | undefined = noToast, action: UnknownAction): Toast {
  if (eventToast.showToast.match(action)) return action.payload ?? state;
  return eventToast.closeToast.match(action) ? noToast : state;
}

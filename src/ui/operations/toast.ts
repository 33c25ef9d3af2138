import type {ReactNode} from 'react';
import type {StyleProp, ViewStyle} from 'react-native';

import type {AppThunk} from '@/store/types';

import {eventToast} from '../state/toast';

export const actionsToast = {
  /** Takes the place of the toast on screen. A text as `iconRight` is drawn as a label. */
  show:
    (
      text: string,
      iconLeft?: ReactNode,
      iconRight?: ReactNode,
      onPress?: () => void,
      timeout = 4000,
      style?: StyleProp<ViewStyle>,
    ): AppThunk =>
    dispatch => {
      dispatch(eventToast.showToast({text, iconLeft, iconRight, onPress, timeout, style}));
    },

  close: (): AppThunk => dispatch => {
    dispatch(eventToast.closeToast());
  },

  /** Another toast may stand there by now. */
  takeBack:
    (text: string): AppThunk =>
    (dispatch, getState) => {
      if (getState().toast.text === text) dispatch(eventToast.closeToast());
    },
};

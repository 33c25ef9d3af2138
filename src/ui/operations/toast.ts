import type {ReactNode} from 'react';
import type {StyleProp, ViewStyle} from 'react-native';

import type {AppThunk} from '@/store/types';

import {eventToast} from '../state/toast';

export const actionsToast = {
  /** Replaces the toast on screen. `iconRight` may also be a text, such as "Undo". */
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

  /** Closes the toast, unless it shows another text by now. */
  closeIfShows:
    (text: string): AppThunk =>
    (dispatch, getState) => {
      if (getState().toast.text === text) dispatch(eventToast.closeToast());
    },
};

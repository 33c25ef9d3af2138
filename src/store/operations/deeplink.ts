/*
 * Wraps two events of the deeplink state as thunks: one sets its visibility, the other resets the
 * state.
 */
import {eventDeeplink} from '../state/deeplink';
import type {AppThunk} from '../types';

export const actionsDeeplink = {
  setDeeplinkVisible:
    (isVisible: boolean): AppThunk =>
    dispatch => {
      dispatch(eventDeeplink.setDeeplinkVisible(isVisible));
    },

  resetDeeplink: (): AppThunk => dispatch => {
    dispatch(eventDeeplink.resetDeeplink());
  },
};

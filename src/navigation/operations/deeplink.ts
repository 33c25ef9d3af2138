import type {AppThunk} from '@/store/types';
import {eventDeeplink} from '../state/deeplink';

/** Unused. */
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

import {getFrontRouteKey} from '@/base/navigate';
import type {AppThunk} from '@/store/types';
import {eventDeeplink} from '../state/deeplink';

/** The dialog in which staff choose the shop for a link. */
export const actionsDeeplink = {
  setDeeplinkVisible:
    (isVisible: boolean): AppThunk =>
    dispatch => {
      dispatch(eventDeeplink.setDeeplinkVisible(isVisible, getFrontRouteKey()));
    },

  resetDeeplink: (): AppThunk => dispatch => {
    dispatch(eventDeeplink.resetDeeplink());
  },
};

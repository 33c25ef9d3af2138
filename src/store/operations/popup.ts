import {getFrontRouteKey} from '@/base/navigate';
import {eventPopup, type PopupName} from '../state/popup';
import type {AppThunk} from '../types';

export const actionsPopup = {
  /** Adds a popup to the queue, unless it is there already. */
  show:
    (name: PopupName): AppThunk =>
    (dispatch, getState) => {
      if (!getState().popup.list.includes(name)) dispatch(eventPopup.showPopup(name));
    },

  /** Closes the popup on screen, which is the first in the queue. */
  close: (): AppThunk => dispatch => {
    dispatch(eventPopup.closePopup());
  },

  /**
   * Pauses the queue (`true`), or ends this pause (`false`). `holder`: a unique id of the caller. The queue goes on once all
   * holders have ended their pauses.
   */
  setDisable:
    (isDisabled: boolean, holder: string): AppThunk =>
    dispatch => {
      dispatch(eventPopup.setDisable({isDisabled, holder}));
    },

  /** Shows a popup at once, before the queue. For popups that the user has asked for by a press. */
  showPopupFromAction:
    (name: PopupName): AppThunk =>
    dispatch => {
      dispatch(eventPopup.showPopupFromAction(name, getFrontRouteKey()));
    },

  closePopupFromAction: (): AppThunk => dispatch => {
    dispatch(eventPopup.resetPopupFromAction());
  },
};

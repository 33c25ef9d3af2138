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

  /** Removes the first popup from the queue. For popups of `showPopupFromAction`, call `closePopupFromAction`. */
  close: (): AppThunk => dispatch => {
    dispatch(eventPopup.closePopup());
  },

  /**
   * Pauses the queue, or ends the pause. `holder`: an id of the caller. The queue goes on when no holder pauses it any
   * more.
   */
  setDisable:
    (isDisabled: boolean, holder: string): AppThunk =>
    dispatch => {
      dispatch(eventPopup.setDisable({isDisabled, holder}));
    },

  /** Shows a popup at once, before the queue, since the user has asked for it by a press. */
  showPopupFromAction:
    (name: PopupName): AppThunk =>
    dispatch => {
      dispatch(eventPopup.showPopupFromAction(name, getFrontRouteKey()));
    },

  closePopupFromAction: (): AppThunk => dispatch => {
    dispatch(eventPopup.resetPopupFromAction());
  },
};

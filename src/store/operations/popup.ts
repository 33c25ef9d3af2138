import {getFrontRouteKey} from '@/base/navigate';
import {eventPopup, type PopupName} from '../state/popup';
import type {AppThunk} from '../types';

export const actionsPopup = {
  /** Queues a popup, unless it is queued or on screen already. */
  show:
    (name: PopupName): AppThunk =>
    (dispatch, getState) => {
      if (!getState().popup.list.includes(name)) dispatch(eventPopup.showPopup(name));
    },

  /** Removes the head of the queue, whichever popup asks. */
  close: (): AppThunk => dispatch => {
    dispatch(eventPopup.closePopup());
  },

  /** Keeps queued popups back, or lets them go on unless another holder still keeps them. */
  setDisable:
    (isDisabled: boolean, holder: string): AppThunk =>
    dispatch => {
      dispatch(eventPopup.setDisable({isDisabled, holder}));
    },

  showPopupFromAction:
    (name: PopupName): AppThunk =>
    dispatch => {
      dispatch(eventPopup.showPopupFromAction(name, getFrontRouteKey()));
    },

  closePopupFromAction: (): AppThunk => dispatch => {
    dispatch(eventPopup.resetPopupFromAction());
  },
};

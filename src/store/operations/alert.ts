import type {ReactNode} from 'react';

import {appState} from '@/device/appState';
import {showSystemAlert} from '@/device/systemAlert';
import {t} from '@/i18n/i18n';

import {type AlertButton, type CustomAlert, eventCustomAlert} from '../state/customAlert';
import {isPopupInFront} from '../state/popup';
import type {AppThunk} from '../types';

type Options = Partial<
  Pick<CustomAlert, 'footerUrl' | 'imageSource' | 'impressionTracker' | 'canGoBack' | 'showCloseIcon'>
> & {
  textAlign?: Partial<CustomAlert['textAlign']>;
  /** Styled text in place of `message`. The phone's own alert can't show it. */
  altMessage?: ReactNode;
};

export const actionsAlert = {
  /**
   * Shows an alert, with an "OK" button by default. Normally the app draws the alert itself. If a popup in front would
   * cover it, the phone's own alert appears instead, but not in the background, where the phone would drop it.
   */
  setCustomAlert:
    (
      title: string,
      message = '',
      buttons: CustomAlert['buttons'] = [{text: t('common.ok')}],
      {footerUrl = {textUrl: null, url: null}, textAlign, altMessage, showCloseIcon = false, ...more}: Options = {},
    ): AppThunk =>
    (dispatch, getState) => {
      if (isPopupInFront(getState()) && appState.current() !== 'background') {
        showSystemAlert(title, message, buttons);
        return;
      }
      dispatch(
        eventCustomAlert.setCustomAlert({
          title,
          message: altMessage ?? message,
          buttons,
          footerUrl,
          textAlign: {titleAlign: 'center', messageAlign: 'center', ...textAlign},
          showCloseIcon,
          ...more,
        }),
      );
    },

  /** Shows "You don't have permission to edit", also for records that are locked for all users. */
  tellNoEditPermission: (): AppThunk => dispatch => {
    dispatch(
      actionsAlert.setCustomAlert(t('common.permission_denied.editTitle'), t('common.permission_denied.editMessage')),
    );
  },

  /** Shows "You don't have permission to access this feature". */
  tellNoPermission: (): AppThunk => dispatch => {
    dispatch(
      actionsAlert.setCustomAlert(t('common.permission_denied.title'), t('common.permission_denied.description')),
    );
  },

  /** Shows that the record was deleted by somebody else. */
  tellGone: (): AppThunk => dispatch => {
    dispatch(actionsAlert.setCustomAlert(t('error.gone.title'), t('error.gone.message')));
  },

  /** Shows that an action has failed. `instead`: what staff can do now. */
  tellUnable:
    (instead = ''): AppThunk =>
    dispatch => {
      dispatch(actionsAlert.setCustomAlert(t('error.error'), `${t('error.unable_to_process')}\n${instead}`.trim()));
    },

  /** Shows that a change is saved. `leave`: called on "OK". */
  tellSaved:
    (leave: () => void): AppThunk =>
    dispatch => {
      const ok = {text: t('common.ok'), onPress: leave};
      dispatch(actionsAlert.setCustomAlert(t('common.saved'), t('common.save_description'), [ok]));
    },

  /** Closes the alert that was opened with these buttons. */
  closeCustomAlert:
    (buttons: AlertButton[]): AppThunk =>
    dispatch => {
      dispatch(eventCustomAlert.closeCustomAlert(buttons));
    },

  resetCustomAlert: (): AppThunk => dispatch => {
    dispatch(eventCustomAlert.resetCustomAlert());
  },
};

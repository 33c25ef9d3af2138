import type {ReactNode} from 'react';

import {appState} from '@/device/appState';
import {showSystemAlert} from '@/device/systemAlert';
import {t} from '@/i18n/i18n';

import {type AlertButton, type CustomAlert, eventCustomAlert} from '../state/customAlert';
import {isPopupInFront} from '../state/popup';
import type {AppThunk} from '../types';

/** What few alerts have besides their texts and buttons. */
type Looks = Partial<
  Pick<CustomAlert, 'footerUrl' | 'imageSource' | 'impressionTracker' | 'canGoBack' | 'showCloseIcon'>
> & {
  textAlign?: Partial<CustomAlert['textAlign']>;
  /** Styled text, shown in place of `message` where the app draws the alert. */
  altMessage?: ReactNode;
};

export const actionsAlert = {
  /**
   * While a popup is in front the alert is the system's own, so that the two never cover each other. Without a screen the
   * system has none, and would lose it.
   */
  setCustomAlert:
    (
      title: string,
      message = '',
      buttons: CustomAlert['buttons'] = [{text: t('common.ok')}],
      {footerUrl = {textUrl: null, url: null}, textAlign, altMessage, showCloseIcon = false, ...more}: Looks = {},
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

  /** Answers a press on what is there, but not for this user, or locked for all. */
  refuseEdit: (): AppThunk => dispatch => {
    dispatch(
      actionsAlert.setCustomAlert(t('common.permission_denied.editTitle'), t('common.permission_denied.editMessage')),
    );
  },

  /** Answers a press on what only others may do. */
  refuse: (): AppThunk => dispatch => {
    dispatch(
      actionsAlert.setCustomAlert(t('common.permission_denied.title'), t('common.permission_denied.description')),
    );
  },

  /** Answers a change of what somebody else has deleted. */
  tellGone: (): AppThunk => dispatch => {
    dispatch(actionsAlert.setCustomAlert(t('error.gone.title'), t('error.gone.message')));
  },

  /** Answers a press that came to nothing, where nobody knows more than what may help `instead`. */
  tellUnable:
    (instead = ''): AppThunk =>
    dispatch => {
      dispatch(actionsAlert.setCustomAlert(t('error.error'), `${t('error.unable_to_process')}\n${instead}`.trim()));
    },

  /** After a change of what customers see of the shop. `leave` closes its form. */
  tellSaved:
    (leave: () => void): AppThunk =>
    dispatch => {
      const ok = {text: t('common.ok'), onPress: leave};
      dispatch(actionsAlert.setCustomAlert(t('common.saved'), t('common.save_description'), [ok]));
    },

  /** Takes back the alert with these buttons. */
  closeCustomAlert:
    (buttons: AlertButton[]): AppThunk =>
    dispatch => {
      dispatch(eventCustomAlert.closeCustomAlert(buttons));
    },

  resetCustomAlert: (): AppThunk => dispatch => {
    dispatch(eventCustomAlert.resetCustomAlert());
  },
};

import type {ReactNode} from 'react';

import {getFeatureDisabled} from '@/config/flags';
import {showSystemAlert} from '@/device/systemAlert';
import {t} from '@/i18n/i18n';
import {selectUserId} from '@/store/selectUserId';
import {isPopupInFront} from '@/store/state/popup';
import type {AppThunk} from '@/store/types';
import {actionsToast} from '@/ui/operations/toast';

import {mapErrorRequest, reportDirectly, sendToGateway} from '../errorLog';
import {type ApiErrorDetails, type CustomErrorContent, eventErrorPopup} from '../state/errorPopup';

const canSendReports = () => !getFeatureDisabled('dpq.omx-app.error-send-log.disabled');

let drawThanksIcon = (): ReactNode => undefined;

/** The icon of the toast that thanks for a report. `src/ui` registers it, since this folder draws no icons. */
export function registerThanksIcon(draw: () => ReactNode) {
  drawThanksIcon = draw;
}

/** Without a network, many requests fail at once: one alert of the phone is enough. */
let isAlertOpen = false;
const endAlert = () => {
  isAlertOpen = false;
};

/** Shows a failure that has an explanation, or offers to send a report about it. */
function showAsSystemAlert(error: ApiErrorDetails, sendReport: () => void) {
  if (isAlertOpen) return;
  isAlertOpen = true;
  const close = {text: t('common.errorPopup.close'), onPress: endAlert};
  const send = {
    text: t('common.errorPopup.sendLog'),
    onPress: () => {
      endAlert();
      sendReport();
    },
  };
  const offersReport = !error.explanation && canSendReports();
  const apology = t(offersReport ? 'common.errorPopup.descriptionSendLog' : 'common.errorPopup.description');
  showSystemAlert(
    error.customMessageTitle || t('common.errorPopup.title'),
    error.explanation || apology,
    offersReport ? [close, send] : [close],
    endAlert,
  );
}

/**
 * Shows error popups. If a queued popup is on screen, which would cover them, the phone's own alert appears instead.
 */
export const actionsErrorPopup = {
  showApiErrorPopup:
    (error: ApiErrorDetails): AppThunk =>
    (dispatch, getState) => {
      if (isPopupInFront(getState())) {
        showAsSystemAlert(error, () => void dispatch(actionsErrorPopup.reportError(error)));
      } else {
        dispatch(eventErrorPopup.showApiError(error));
      }
    },

  resetApiError: (): AppThunk => dispatch => void dispatch(eventErrorPopup.resetApiError()),

  /** Shows a popup with the caller's texts. */
  showCustomError:
    (error: CustomErrorContent): AppThunk =>
    (dispatch, getState) => {
      if (!isPopupInFront(getState())) {
        dispatch(eventErrorPopup.showCustomError(error));
        return;
      }
      const buttons = error.buttons.map(({text = '', onPress}) => ({text, onPress}));
      showSystemAlert(error.title ?? '', error.description ?? '', buttons);
    },

  /** Sends a report. Throws if neither the gateway nor the error-reporting service accepts it. */
  sendErrorLog:
    (error: ApiErrorDetails): AppThunk<Promise<true>> =>
    async (_dispatch, getState) => {
      const report = mapErrorRequest(getState(), error);
      // The gateway only accepts reports of signed-in users.
      const isAccepted = selectUserId(getState()) !== undefined && (await sendToGateway(report).catch(() => false));
      if (!isAccepted) await reportDirectly(report);
      return true;
    },

  /** Like `sendErrorLog`, but shows a toast with thanks if the report was accepted, and never throws. */
  reportError:
    (error: ApiErrorDetails, thanksIcon = drawThanksIcon()): AppThunk<Promise<void>> =>
    async dispatch => {
      try {
        await dispatch(actionsErrorPopup.sendErrorLog(error));
      } catch {
        return;
      }
      dispatch(actionsToast.show(t('common.errorPopup.toast'), thanksIcon));
    },
};

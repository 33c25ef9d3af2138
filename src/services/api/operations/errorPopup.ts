import type {ReactNode} from 'react';

import {getFeatureDisabled} from '@/config/flags';
import {showSystemAlert} from '@/device/systemAlert';
import {t} from '@/i18n/i18n';
import {selectUserId} from '@/store/selectUserId';
import {isPopupInFront} from '@/store/state/popup';
import type {AppThunk} from '@/store/types';
import {actionsToast} from '@/ui/operations/toast';

import {gatewayTakes, mapErrorRequest, reportDirectly} from '../errorLog';
import {type ApiError, type CustomError, eventErrorPopup} from '../state/errorPopup';

const canSendReports = () => !getFeatureDisabled('dpq.omx-app.error-send-log.disabled');

let drawThanksIcon = (): ReactNode => undefined;

/** The widgets hand in the icon of the thanks: the alert that asks for a report may be the platform's own. */
export function registerThanksIcon(draw: () => ReactNode) {
  drawThanksIcon = draw;
}

/** Without a network many calls fail at once, and the platform lays each alert over the one before. One tells of it. */
let isAlertOpen = false;
const endAlert = () => {
  isAlertOpen = false;
};

/**
 * The popups of failed server calls, for REST and GraphQL, and those with texts of the caller. While a queued popup is
 * in front they are the platform's own alerts.
 */
export const actionsErrorPopup = {
  showApiErrorPopup:
    (error: ApiError): AppThunk =>
    (dispatch, getState) => {
      if (!isPopupInFront(getState())) {
        dispatch(eventErrorPopup.showApiError(error));
        return;
      }
      if (isAlertOpen) return;
      isAlertOpen = true;
      const title = error.customMessageTitle || t('common.errorPopup.title');
      const close = {text: t('common.errorPopup.close'), onPress: endAlert};
      const report = () => {
        endAlert();
        void dispatch(actionsErrorPopup.reportError(error));
      };
      if (error.explanation) {
        showSystemAlert(title, error.explanation, [close], endAlert);
      } else if (canSendReports()) {
        const buttons = [close, {text: t('common.errorPopup.sendLog'), onPress: report}];
        showSystemAlert(title, t('common.errorPopup.descriptionSendLog'), buttons, endAlert);
      } else {
        showSystemAlert(title, t('common.errorPopup.description'), [close], endAlert);
      }
    },

  resetApiError: (): AppThunk => dispatch => void dispatch(eventErrorPopup.resetApiError()),

  showCustomError:
    (error: CustomError): AppThunk =>
    (dispatch, getState) => {
      if (!isPopupInFront(getState())) {
        dispatch(eventErrorPopup.showCustomError(error));
        return;
      }
      const buttons = error.buttons.map(({text = '', onPress}) => ({text, onPress}));
      showSystemAlert(error.title ?? '', error.description ?? '', buttons);
    },

  /** Sends the report of a failure. Fails unless the gateway or the error-reporting service took it. */
  sendErrorLog:
    (error: ApiError): AppThunk<Promise<true>> =>
    async (_dispatch, getState) => {
      const log = mapErrorRequest(getState(), error);
      // The gateway takes reports of signed-in users only.
      const taken = selectUserId(getState()) !== undefined && (await gatewayTakes(log).catch(() => false));
      if (!taken) await reportDirectly(log);
      return true;
    },

  /** What the report button does: sends, and thanks only for a report that arrived. */
  reportError:
    (error: ApiError, thanksIcon = drawThanksIcon()): AppThunk<Promise<void>> =>
    async dispatch => {
      try {
        await dispatch(actionsErrorPopup.sendErrorLog(error));
      } catch {
        return;
      }
      dispatch(actionsToast.show(t('common.errorPopup.toast'), thanksIcon));
    },
};

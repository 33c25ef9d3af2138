import {fireAndForget} from '@/base/fireAndForget';
import {t} from '@/i18n/i18n';
import type {Business} from '@/store/business';
import {actionsAlert} from '@/store/operations/alert';
import type {AppThunk} from '@/store/types';

import {isPartDayClose} from './deliveryStatus';
import {actionsDeliverySwitch} from './operations/deliverySwitch';
import {endHoliday} from './operations/holiday';

/** Tracks that the alert shows, and the presses on its buttons. */
export type Trackers = {shown: () => void; back: () => void; confirm: () => void};

type Confirmation = {title: string; message: string; backText: string; confirmText: string; trackers: Trackers};

const askToConfirm = ({title, message, backText, confirmText, trackers}: Confirmation, onConfirm: () => void) =>
  actionsAlert.setCustomAlert(
    title,
    message,
    [
      {text: backText, onPress: trackers.back},
      {
        text: confirmText,
        onPress: () => {
          trackers.confirm();
          onConfirm();
        },
      },
    ],
    {impressionTracker: trackers.shown},
  );

/** Texts of the question whether to end a temporary opening or closing, such as "Cancel Temporary close". */
const getEndTexts = (statusKey: 'open_close.closetemporary' | 'open_close.opentemporary') => ({
  title: t('open_close.alert_titleopen', {open: t(statusKey)}),
  message: t('open_close.alert_body'),
});

/** Ends a forced opening or closing, after the user has confirmed it. */
export const askToEndForcedStatus =
  (business: Business, trackers: Trackers): AppThunk =>
  dispatch => {
    const confirmation = {
      ...getEndTexts(business.deliveryStatus?.forceClose ? 'open_close.closetemporary' : 'open_close.opentemporary'),
      backText: t('open_close.alert_cancel'),
      confirmText: t('open_close.alert_enter'),
      trackers,
    };
    dispatch(askToConfirm(confirmation, () => void dispatch(actionsDeliverySwitch.endByHand(business))));
  };

/** Ends a temporary closing, after the user has confirmed it. */
export const askToEndHoliday =
  (business: Business, trackers: Trackers): AppThunk =>
  dispatch => {
    const confirmation = {
      ...(isPartDayClose(business)
        ? getEndTexts('open_close.closetemporary')
        : {title: t('open_close.holiday.cancelAlert.title'), message: t('open_close.holiday.cancelAlert.description')}),
      backText: t('common.back'),
      confirmText: t('common.confirm'),
      trackers,
    };
    dispatch(askToConfirm(confirmation, () => fireAndForget(dispatch(endHoliday(business)))));
  };

/*
 * Asks the user before a forced status or a temporary closing ends. Each exported thunk picks the
 * texts and dispatches an alert, and the status stays as it is until the confirm button runs the
 * second action. The caller's trackers hear of the alert and of both buttons.
 */
import {fireAndForget} from '@/base/fireAndForget';
import {t} from '@/i18n/i18n';
import type {Business} from '@/store/business';
import {actionsAlert} from '@/store/operations/alert';
import type {AppThunk} from '@/store/types';

import {isPartDayClose} from './deliveryStatus';
import {actionsDeliverySwitch} from './operations/deliverySwitch';
import {endHoliday} from './operations/holiday';

/** What the place that asks reports of the question and its answers. */
export type Trackers = {shown: () => void; back: () => void; confirm: () => void};

type Question = {title: string; message: string; back: string; confirm: string; trackers: Trackers};

/**
 * Builds the alert action but doesn't dispatch it. `run` is called from the confirm button alone;
 * the back button just tracks the press.
 */
const ask = ({title, message, back, confirm, trackers}: Question, run: () => void) =>
  actionsAlert.setCustomAlert(
    title,
    message,
    [
      {text: back, onPress: trackers.back},
      {
        text: confirm,
        onPress: () => {
          // Tracked first, so the press counts even if `run` throws.
          trackers.confirm();
          run();
        },
      },
    ],
    {impressionTracker: trackers.shown},
  );

/**
 * The translated status becomes part of the title, so `t` runs twice.
 */
const backToHours = (status: 'open_close.closetemporary' | 'open_close.opentemporary') => ({
  title: t('open_close.alert_titleopen', {open: t(status)}),
  message: t('open_close.alert_body'),
});

/** Asks whether a delivery status that was forced open or closed shall end, and ends it. */
export const askToEndForcedStatus =
  (business: Business, trackers: Trackers): AppThunk =>
  dispatch => {
    // Without `forceClose`, the status counts as forced open, even if `deliveryStatus` is missing.
    const question = {
      ...backToHours(business.deliveryStatus?.forceClose ? 'open_close.closetemporary' : 'open_close.opentemporary'),
      back: t('open_close.alert_cancel'),
      confirm: t('open_close.alert_enter'),
      trackers,
    };
    dispatch(ask(question, () => void dispatch(actionsDeliverySwitch.endByHand(business))));
  };

/** Asks whether a temporary close shall end, and ends it. */
export const askToEndHoliday =
  (business: Business, trackers: Trackers): AppThunk =>
  dispatch => {
    // A closing for part of a day is worded like a forced one, but both kinds end through
    // `endHoliday`.
    const question = {
      ...(isPartDayClose(business)
        ? backToHours('open_close.closetemporary')
        : {title: t('open_close.holiday.cancelAlert.title'), message: t('open_close.holiday.cancelAlert.description')}),
      back: t('common.back'),
      confirm: t('common.confirm'),
      trackers,
    };
    dispatch(ask(question, () => fireAndForget(dispatch(endHoliday(business)))));
  };

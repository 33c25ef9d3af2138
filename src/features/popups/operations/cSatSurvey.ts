/*
 * Decides whether the satisfaction survey is due for the managed shop, loads its questions and
 * sends the answers. Local conditions come first, so a paused or disabled survey costs no request
 * and doesn't touch the fetching state. After that, the server has the last word.
 */
import {isFeatureFlagEnabled} from '@/config/flags';
import {dateLib} from '@/i18n/dates';
import {getGraphqlSdk} from '@/services/graphql/sdk';
import type {SurveyAnswerInput} from '@/services/graphql/types.generated';
import {failIfShopChanges} from '@/store/failIfShopChanges';
import {actionsPopup} from '@/store/operations/popup';
import {requireUserId} from '@/store/requireUserId';
import {PopupName} from '@/store/state/popup';
import type {AppThunk} from '@/store/types';
import {whileFetching} from '@/store/whileFetching';

import {type CSatSurvey, eventCSatSurvey} from '../state/cSatSurvey';

/**
 * Without an argument this is the start of today. Comparing two starts of days counts calendar
 * days, whatever the hour.
 */
const startOfDay = (day?: Date | string) => dateLib(day).startOf('day');

export const actionsCSatSurvey = {
  /** Loads the platform's survey on the shop's satisfaction. If one is due, queues its popup. */
  getCSatSurvey: (): AppThunk<Promise<CSatSurvey | undefined>> => async (dispatch, getState) => {
    const {config, restaurant, storage} = getState();
    const userId = requireUserId(getState(), 'user id is not found.');
    const {id: businessId, publicId} = restaurant.value?.businessInformation ?? {};
    if (!businessId || !publicId) throw new Error('restaurantId is not found.');

    const {disableGetCSatSurvey: closingDates} = storage;
    // Closing dates are stored by publicId, whereas the requests use businessId, so both ids are
    // required above.
    const closedAt = closingDates[publicId];
    const pauseDays = config.value?.omxConfig.dayOfDisableCSatSurvey ?? 7;
    // The comparison is strict. With 7 pause days, a survey closed on the 1st is still paused on
    // the 8th (7 > 7 is false) and may return on the 9th.
    const isPauseOver = !closedAt || startOfDay().diff(startOfDay(closedAt), 'day') > pauseDays;
    if (!isPauseOver || !isFeatureFlagEnabled('dpq.omx-app.csat-survey.allowed-version')) return undefined;

    return whileFetching(dispatch, eventCSatSurvey.setFetching, async () => {
      const {my} = await failIfShopChanges(() => getGraphqlSdk().getCSatSurvey({userId, businessId}));
      const {checkCSATQuestions, getCSATQuestions} = my.survey ?? {};
      if (!checkCSATQuestions?.isSurveyNeeded || !getCSATQuestions) return undefined;
      // The questions are stored before the popup is queued, so that they are there when it opens.
      dispatch(eventCSatSurvey.setCSatSurvey(getCSATQuestions));
      dispatch(actionsPopup.show(PopupName.cSatSurvey));
      return getCSATQuestions;
    });
  },

  /** Sends all answers of a survey at once. */
  recordCSatAnswer:
    (answers: SurveyAnswerInput[]): AppThunk<Promise<unknown>> =>
    async (_dispatch, getState) => {
      const businessId = getState().restaurant.value?.businessInformation?.id;
      if (!businessId) throw new Error('restaurantId is not found.');
      return failIfShopChanges(() => getGraphqlSdk().recordCSATAnswers({in: {businessId, answers}}));
    },
};

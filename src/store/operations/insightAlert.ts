/*
 * Fetches advice for a screen of the managed shop and decides whether to display it.
 * `showInsightAlert` stores the advice before it opens a popup or toast, and `resetInsight` hides
 * the toast and clears the stored advice. Earlier answers come from `storage.insightAlert`, keyed
 * by screen name and then by shop id.
 */
import dayjs from 'dayjs';

import {getCurrentRoute} from '@/base/navigate';
import {shareRequests} from '@/base/shareRequests';
import {getGraphqlSdk} from '@/services/graphql/sdk';
import {customToast} from '@/ui/customToast';

import {failIfShopChanges} from '../failIfShopChanges';
import {selectUserId} from '../selectUserId';
import {eventInsightAlert, type InsightAlert} from '../state/insightAlert';
import {PopupName} from '../state/popup';
import type {AppThunk} from '../types';
import {actionsPopup} from './popup';

export const getInsightAlert = shareRequests(
  async (businessId: number, screenName: string, userId: number): Promise<InsightAlert | undefined> => {
    const {my} = await getGraphqlSdk().getInsightAlert({in: {businessId, screenName}, userId});
    return my.insightAlertPopup ?? undefined;
  },
);

export const actionsInsightAlert = {
  /**
   * Loads and returns the server's advice for this screen. Also shows the advice, unless staff:
   * - have left the screen meanwhile
   * - have accepted the same advice before
   * - have postponed any advice for this screen today
   */
  showInsightAlert:
    (screenName: string): AppThunk<Promise<InsightAlert | undefined>> =>
    async (dispatch, getState) => {
      const businessId = getState().restaurant.value?.id;
      const userId = selectUserId(getState());
      if (!userId || !businessId) return undefined;

      const alert = await failIfShopChanges(() => getInsightAlert(businessId, screenName, userId));
      // Without an id, the advice can't be matched with earlier answers, so it is returned but not
      // shown. The route is read after the request, since staff can navigate while it runs.
      if (!alert?.id || getCurrentRoute() !== screenName) return alert;
      const answers = getState().storage.insightAlert[screenName]?.[businessId];
      const isAccepted = answers?.accept?.includes(alert.id);
      // Compares calendar days, not 24 hours: after a postponement at 23:50, advice may appear
      // again at 00:10.
      const isPostponedToday = answers?.later?.some(time => dayjs(time).isSame(dayjs(), 'day'));
      if (isAccepted || isPostponedToday) return alert;

      dispatch(eventInsightAlert.setInsightData(alert));
      // Advice of another type is stored and returned, but opens nothing.
      if (alert.type === 'POPUP') dispatch(actionsPopup.show(PopupName.insightPopup));
      if (alert.type === 'TOP') customToast.show({type: 'insightToast', position: 'top'});
      if (alert.type === 'BOTTOM') customToast.show({type: 'insightToast', position: 'bottom'});
      return alert;
    },

  resetInsight: (): AppThunk => dispatch => {
    customToast.hide();
    dispatch(eventInsightAlert.resetInsightData());
  },
};

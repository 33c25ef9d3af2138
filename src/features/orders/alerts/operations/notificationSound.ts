import {getGraphqlSdk} from '@/services/graphql/sdk';
import {requireUserId} from '@/store/requireUserId';
import {required} from '@/store/serverAnswer';
import type {AppThunk} from '@/store/types';
import {whileFetching} from '@/store/whileFetching';

import {eventNotificationSound} from '../state/notificationSound';

const {setNotiSound, setNotiSoundFetching} = eventNotificationSound;

/** The business whose setting is on the screen. Stale responses for another business are dropped. */
let shownBusinessId: number | undefined;

/** Loads and saves whether new orders of a business ring until staff come. */
export const actionsNotificationSound = {
  getNotificationSound:
    (restaurantId: number): AppThunk<Promise<void>> =>
    async (dispatch, getState) => {
      const userId = requireUserId(getState());
      shownBusinessId = restaurantId;
      await whileFetching(dispatch, setNotiSoundFetching, async () => {
        const {my} = await getGraphqlSdk().getNotificationSound({userId, restaurantId});
        if (shownBusinessId === restaurantId)
          dispatch(setNotiSound(my?.business?.dpqInformation?.notificationSettings));
      });
    },

  updateNotificationSound:
    (
      restaurantId: number,
      {continuousVoiceNotificationEnabled}: {continuousVoiceNotificationEnabled: boolean},
    ): AppThunk<Promise<void>> =>
    dispatch =>
      whileFetching(dispatch, setNotiSoundFetching, async () => {
        const {voiceNotificationUpdate} = await getGraphqlSdk().updateNotificationSound({
          in: {restaurantId, continuousVoiceNotificationEnabled},
        });
        const settings = required(voiceNotificationUpdate);
        if (shownBusinessId === restaurantId) dispatch(setNotiSound(settings));
      }),
};

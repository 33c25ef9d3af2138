import {getGraphqlSdk} from '@/services/graphql/sdk';
import {requireUserId} from '@/store/requireUserId';
import {required} from '@/store/serverAnswer';
import type {AppThunk} from '@/store/types';
import {whileFetching} from '@/store/whileFetching';

import {eventNotificationSound} from '../state/notificationSound';

const {setNotiSound, setNotiSoundFetching} = eventNotificationSound;

/** The business whose setting is on screen, which may be another than the managed one: a late answer is for nobody. */
let shown: number | undefined;

/** Whether a business's new orders ring until somebody comes. */
export const actionsNotificationSound = {
  getNotificationSound:
    (restaurantId: number): AppThunk<Promise<void>> =>
    async (dispatch, getState) => {
      const userId = requireUserId(getState());
      shown = restaurantId;
      await whileFetching(dispatch, setNotiSoundFetching, async () => {
        const {my} = await getGraphqlSdk().getNotificationSound({userId, restaurantId});
        if (shown === restaurantId) dispatch(setNotiSound(my?.business?.dpqInformation?.notificationSettings));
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
        if (shown === restaurantId) dispatch(setNotiSound(settings));
      }),
};

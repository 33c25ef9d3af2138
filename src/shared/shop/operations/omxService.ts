import {sharedAnswer} from '@/base/sharedAnswer';
import {getGraphqlSdk} from '@/services/graphql/sdk';

import {forManaged, isManaged} from '@/store/forManaged';
import {requireUserId} from '@/store/requireUserId';
import {required} from '@/store/serverAnswer';
import type {AppThunk} from '@/store/types';
import {eventOmxService, type ServiceInformation} from '../state/omxService';

/** What a shop takes part in of which the server says nothing. */
const none: ServiceInformation = {pickupAvailable: false, deliveryAvailable: false, dineInAvailable: false};

/** Several parts of a page may lack it. */
const ask = sharedAnswer((userId: number, restaurantId: number) =>
  getGraphqlSdk().getDPQInFormation({userId, restaurantId}),
);

export const actionsOMXService = {
  getOMXService:
    (restaurantId: number): AppThunk<Promise<void>> =>
    async (dispatch, getState) => {
      const userId = requireUserId(getState());
      const {my} = await forManaged(() => ask(userId, restaurantId));
      dispatch(eventOmxService.updateOMXService(required(my.business).dpqInformation ?? none));
    },

  /** Switches self pick-up and dine-in; what is left out stays as it is. */
  setOMXService:
    (restaurantId: number, switches: {pickupEnable?: boolean; dineInEnable?: boolean}): AppThunk<Promise<void>> =>
    async dispatch => {
      const answer = await getGraphqlSdk().updateDPQInformation({in: {...switches, restaurantId}});
      const available = required(answer.restaurantFeatureSettingsUpdate);
      if (isManaged(restaurantId)) dispatch(eventOmxService.updatePickUpAndDineIn(available));
    },
};

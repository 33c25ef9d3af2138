import {execPromise} from '@/base/execPromise';
import {sharedAnswer} from '@/base/sharedAnswer';
import {getGraphqlSdk} from '@/services/graphql/sdk';

import {failIfShopChanges, isManagedShop} from '@/store/failIfShopChanges';
import {reloadWithRetry} from '@/store/operations/reloadWithRetry';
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

/** Grows when a switch was answered: an answer to an earlier question tells what was before. */
let changes = 0;

export const actionsOMXService = {
  getOMXService:
    (restaurantId: number): AppThunk<Promise<void>> =>
    async (dispatch, getState) => {
      const userId = requireUserId(getState());
      const asked = changes;
      const {my} = await failIfShopChanges(() => ask(userId, restaurantId));
      const services = required(my.business).dpqInformation ?? none;
      if (asked === changes) dispatch(eventOmxService.updateOMXService(services));
      else await dispatch(actionsOMXService.getOMXService(restaurantId));
    },

  /** Switches self pick-up and dine-in; what is left out stays as it is. Without an answer it may have come about. */
  setOMXService:
    (restaurantId: number, switches: {pickupEnable?: boolean; dineInEnable?: boolean}): AppThunk<Promise<void>> =>
    async dispatch => {
      const answer = getGraphqlSdk().updateDPQInformation({in: {...switches, restaurantId}});
      const [available, failure] = await execPromise(
        answer.then(sent => required(sent.restaurantFeatureSettingsUpdate)),
      );
      changes++;
      if (!available) {
        dispatch(reloadWithRetry(({id}) => actionsOMXService.getOMXService(id)));
        throw failure;
      }
      if (isManagedShop(restaurantId)) dispatch(eventOmxService.updatePickUpAndDineIn(available));
    },
};

import {execPromise} from '@/base/execPromise';
import {shareRequests} from '@/base/shareRequests';
import {getGraphqlSdk} from '@/services/graphql/sdk';

import {failIfShopChanges, isManagedShop} from '@/store/failIfShopChanges';
import {reloadWithRetry} from '@/store/operations/reloadWithRetry';
import {requireUserId} from '@/store/requireUserId';
import {required} from '@/store/serverAnswer';
import type {AppThunk} from '@/store/types';
import {eventOmxService, type ServiceInformation} from '../state/omxService';

const noServices: ServiceInformation = {pickupAvailable: false, deliveryAvailable: false, dineInAvailable: false};

/** Simultaneous calls share one request. */
const requestServices = shareRequests((userId: number, restaurantId: number) =>
  getGraphqlSdk().getDPQInFormation({userId, restaurantId}),
);

/** Grows with each change. Responses to earlier requests are stale. */
let changeCount = 0;

/** The platform's services for a shop: delivery, self-pickup and dine-in. */
export const actionsOMXService = {
  /** Loads the services into the store. */
  getOMXService:
    (restaurantId: number): AppThunk<Promise<void>> =>
    async (dispatch, getState) => {
      const userId = requireUserId(getState());
      const countBefore = changeCount;
      const {my} = await failIfShopChanges(() => requestServices(userId, restaurantId));
      const services = required(my.business).dpqInformation ?? noServices;
      const isStale = changeCount !== countBefore;
      if (isStale) await dispatch(actionsOMXService.getOMXService(restaurantId));
      else dispatch(eventOmxService.updateOMXService(services));
    },

  /**
   * Switches self-pickup or dine-in on or off. After a failure, reloads the services, since the change may have worked.
   */
  setOMXService:
    (restaurantId: number, switches: {pickupEnable?: boolean; dineInEnable?: boolean}): AppThunk<Promise<void>> =>
    async dispatch => {
      const request = getGraphqlSdk().updateDPQInformation({in: {...switches, restaurantId}});
      const [changed, failure] = await execPromise(
        request.then(response => required(response.restaurantFeatureSettingsUpdate)),
      );
      changeCount++;
      if (!changed) {
        dispatch(reloadWithRetry(({id}) => actionsOMXService.getOMXService(id)));
        throw failure;
      }
      if (isManagedShop(restaurantId)) dispatch(eventOmxService.updatePickUpAndDineIn(changed));
    },
};

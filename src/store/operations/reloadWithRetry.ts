import {fireAndForget} from '@/base/fireAndForget';
import {requestWithRetry} from '@/services/graphql/retryWithBackoff';

import type {Business} from '../business';
import {isManagedShop} from '../failIfShopChanges';
import type {AppThunk} from '../types';

/**
 * Reloads data of the managed shop in the background, until the server responds or staff open another shop. For data
 * that was just changed: on a web page of the platform, or by a request whose response got lost.
 */
export const reloadWithRetry =
  (load: (shop: Business) => AppThunk<Promise<unknown>>): AppThunk =>
  (dispatch, getState) => {
    const shop = getState().restaurant.value;
    if (!shop) return;
    fireAndForget(
      requestWithRetry(
        () => dispatch(load(shop)),
        () => isManagedShop(shop.id),
      ),
    );
  };

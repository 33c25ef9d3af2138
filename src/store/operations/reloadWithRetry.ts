import {fireAndForget} from '@/base/fireAndForget';
import {askSurely} from '@/services/graphql/retryWithBackoff';

import type {Business} from '../business';
import {isManagedShop} from '../failIfShopChanges';
import type {AppThunk} from '../types';

/**
 * What shows what was just done for the managed shop, on a page of the platform or by a request whose answer got lost: loads
 * it until it comes, and nobody waits for it.
 */
export const reloadWithRetry =
  (load: (shop: Business) => AppThunk<Promise<unknown>>): AppThunk =>
  (dispatch, getState) => {
    const shop = getState().restaurant.value;
    if (!shop) return;
    fireAndForget(
      askSurely(
        () => dispatch(load(shop)),
        () => isManagedShop(shop.id),
      ),
    );
  };

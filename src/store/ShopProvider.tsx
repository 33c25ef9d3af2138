import {type ReactNode, use} from 'react';
import type {Business} from './business';
import {businessSelectors} from './businessSelectors';
import {useLoadPermissions} from './currentReaders';
import {useAppSelector} from './hooks';
import {ALL_BRANCHES} from './state/branch';
import type {RootState} from './types';
import {ShopContext} from './useRestaurant';

/**
 * Finds a shop by its id or public id. Returns "none" for `ALL_BRANCHES`, and for a shop that the user doesn't have.
 */
function findShop(state: RootState, id: unknown): Business | 'none' {
  const hasId = (shop: Business) => shop.id === id || shop.businessInformation.publicId === id;
  const managed = state.restaurant.value;
  if (managed && hasId(managed)) return managed;
  return businessSelectors.allBusinessList(state).find(hasId) ?? 'none';
}

/**
 * Sets the shop for a part of a page: inside, `useRestaurant`, `useHasPermission` and similar hooks work with this
 * shop. `shopId`: the id or the public id of the shop. With `ALL_BRANCHES`, the hooks return no shop. Without `shopId`,
 * the shop of the page stays.
 */
export function ShopProvider({shopId, children}: {shopId: unknown; children: ReactNode}) {
  const pageShop = use(ShopContext);
  const otherShop = useAppSelector((state): Business | 'none' | undefined => {
    // If the user has a single shop, "all branches" is this shop.
    const isOnlyShop = shopId === ALL_BRANCHES && !businessSelectors.isChain(state);
    return !shopId || isOnlyShop ? undefined : findShop(state, shopId);
  });
  // Loads the user's permissions in this shop, since `useHasPermission` only reads them.
  useLoadPermissions(typeof otherShop === 'object' ? otherShop.namespace?.id : undefined);
  return <ShopContext value={otherShop ?? pageShop}>{children}</ShopContext>;
}

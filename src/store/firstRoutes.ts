import {selectAccessToken} from '@/services/api/state/apiToken';

import {businessSelectors} from './businessSelectors';
import type {RootState} from './types';

type FirstRoute = 'login' | 'selectedMode' | 'chainRestaurant' | 'mainMenu' | 'homepage';
type FirstRoutes = [FirstRoute, ...FirstRoute[]];

const signedOut: FirstRoutes = ['login'];
const twoModes: FirstRoutes = ['selectedMode', 'chainRestaurant', 'homepage'];
const chain: FirstRoutes = ['chainRestaurant', 'homepage'];
const loading: FirstRoutes = ['mainMenu'];
const oneShop: FirstRoutes = ['homepage'];

/**
 * Returns the start screens that the main stack has at the moment. The app opens on the first one, and may go on to the
 * others: `selectedMode` asks for restaurants or cloud kitchens, `chainRestaurant` is the list of shops.
 */
export function selectFirstRoutes(state: RootState): FirstRoutes {
  if (!selectAccessToken(state)) return signedOut;
  // The page `mainMenu` waits until the shops, permissions and consents are loaded, but only the first time.
  if (!state.appReady.mainMenuTried) return loading;
  if (businessSelectors.isSelectedMode(state)) return twoModes;
  if (businessSelectors.isChain(state)) return chain;
  return state.restaurant.value?.id ? oneShop : loading;
}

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

/** Returns the routes that the main stack begins with. The app opens on the first one. */
export function selectFirstRoutes(state: RootState): FirstRoutes {
  if (!selectAccessToken(state)) return signedOut;
  // `mainMenu` waits until the shops, permissions and consents are loaded, but only the first time.
  if (!state.appReady.mainMenuTried) return loading;
  if (businessSelectors.isSelectedMode(state)) return twoModes;
  if (businessSelectors.isChain(state)) return chain;
  return state.restaurant.value?.id ? oneShop : loading;
}

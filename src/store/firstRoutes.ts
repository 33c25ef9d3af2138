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

/** The routes before all others in the main stack; it opens on the first of them. */
export function selectFirstRoutes(state: RootState): FirstRoutes {
  if (!selectAccessToken(state)) return signedOut;
  // The shops are known before the user's rights and consents. A later load leaves open what is.
  if (!state.appReady.mainMenuTried) return loading;
  if (businessSelectors.isSelectedMode(state)) return twoModes;
  if (businessSelectors.isChain(state)) return chain;
  return state.restaurant.value?.id ? oneShop : loading;
}

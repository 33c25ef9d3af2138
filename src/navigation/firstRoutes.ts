/*
 * Chooses the bottom routes of the main stack from the state. The checks run in order, so the
 * first match wins: a user with both two modes and a chain starts at selectedMode.
 */
import {selectAccessToken} from '@/services/api/state/apiToken';
import {businessSelectors} from '@/store/businessSelectors';
import type {RootState} from '@/store/types';

type FirstRoute = 'login' | 'selectedMode' | 'chainRestaurant' | 'mainMenu' | 'homepage';

/**
 * These arrays are fixed, so the same case gives the same reference, and a selector hook sees no
 * change.
 */
const signedOut: FirstRoute[] = ['login'];
const twoModes: FirstRoute[] = ['selectedMode', 'chainRestaurant', 'homepage'];
const chain: FirstRoute[] = ['chainRestaurant', 'homepage'];
const loading: FirstRoute[] = ['mainMenu'];
const oneShop: FirstRoute[] = ['homepage'];

/** The routes before all others in the main stack; it opens on the first of them. */
export function selectFirstRoutes(state: RootState): FirstRoute[] {
  if (!selectAccessToken(state)) return signedOut;
  if (businessSelectors.isSelectedMode(state)) return twoModes;
  if (businessSelectors.isChain(state)) return chain;
  return state.restaurant.value?.id ? oneShop : loading;
}

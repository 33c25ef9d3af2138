/*
 * Checks which start screens the app opens on, for combinations of token, shops, managed shop and
 * loading. Each row is laid over the state of the real store and given straight to
 * `selectFirstRoutes`, so nothing is dispatched or rendered.
 */
import {store} from '@/app/store';
import type {RootState} from '@/store/types';

import {selectFirstRoutes} from './firstRoutes';

const shop = (id: number, uiMode: string) => ({id, businessInformation: {uiMode}});
const food = [shop(1, 'FOOD'), shop(2, 'MART')];
const both = [...food, shop(3, 'CLOUD_KITCHEN')];

// The rows pin the order of the checks: the first one has a token, shops and a managed shop, yet
// gives `mainMenu`, since loading is checked before the shops.
test.each([
  {token: 'a', shops: both, chosen: 1, first: ['mainMenu'], isLoading: true},
  {token: undefined, shops: both, chosen: 1, first: ['login']},
  {token: 'a', shops: both, chosen: undefined, first: ['selectedMode', 'chainRestaurant', 'homepage']},
  {token: 'a', shops: food, chosen: undefined, first: ['chainRestaurant', 'homepage']},
  {token: 'a', shops: [shop(1, 'FOOD')], chosen: undefined, first: ['mainMenu']},
  {token: 'a', shops: [shop(1, 'FOOD')], chosen: 1, first: ['homepage']},
  {token: 'a', shops: [], chosen: undefined, first: ['mainMenu']},
])(
  'With token $token, shops $shops, managed shop $chosen and loading $isLoading, the app opens on $first',
  ({token, shops, chosen, first, isLoading = false}) => {
    // A row without `isLoading` counts as loaded: `mainMenuTried` becomes true.
    const state = {
      ...store.getState(),
      appReady: {mainMenuTried: !isLoading},
      apiToken: {accessToken: token, expiresAt: 0},
      businessType: 'FOOD',
      chain: {isFetching: false, value: {data: shops}},
      restaurant: {isFetching: false, value: chosen && {id: chosen}},
    };
    expect(selectFirstRoutes(state as unknown as RootState)).toEqual(first);
  },
);

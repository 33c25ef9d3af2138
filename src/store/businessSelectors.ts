import {createSelector} from '@reduxjs/toolkit';

import type {Business} from './business';
import {businessesFilterPermission, filterBusinessesByType} from './filterBusinesses';
import type {Permission} from './permission';
import type {RootState} from './types';

const noBusinesses: Business[] = [];

/** All shops of the user, also those that the present mode of the app hides. */
const selectAllShops = (state: RootState) => state.chain.value?.data ?? noBusinesses;

/** The user's shops in the present mode of the app: restaurants and marts, or cloud kitchens. */
const selectShopsInMode = createSelector(
  [(state: RootState) => state.businessType, selectAllShops],
  filterBusinessesByType,
);

/** True for a shop of the user whose orders don't appear, since the app is in the other mode. */
function isOfOtherMode(state: RootState, businessId?: number): boolean {
  const hasShop = (businesses: readonly Business[]) => businesses.some(({id}) => id === businessId);
  return Boolean(state.businessType) && hasShop(selectAllShops(state)) && !hasShop(selectShopsInMode(state));
}

/** True if the user has several shops in the present mode of the app. */
const isChain = (state: RootState) => selectShopsInMode(state).length > 1;

/** True if the user has shops of both modes, and so has to choose a mode. */
const mustChooseMode = createSelector([selectAllShops], businesses =>
  (['FOOD', 'CLOUD_KITCHEN'] as const).every(type => filterBusinessesByType(type, businesses).length > 0),
);

const posBusinesses = createSelector([selectAllShops], businesses => businesses.filter(({posEnabled}) => posEnabled));

const isAnyPOS = (state: RootState) => posBusinesses(state).length > 0;

const businessesWithPermission = createSelector(
  [
    selectAllShops,
    (state: RootState) => state.namespace.permissionsInNamespaces.value?.data,
    (_: RootState, permission: Permission) => permission,
  ],
  (businesses, permissionsNamespace = [], permission) =>
    businessesFilterPermission({businesses, permissionsNamespace, permission}),
);

export const businessSelectors = {
  isChain,
  /** The user's shops in the present mode of the app. */
  businessList: selectShopsInMode,
  /** True if the user has to choose a mode. */
  isSelectedMode: mustChooseMode,
  isOfOtherMode,
  /** All shops of the user. */
  allBusinessList: selectAllShops,
  /** Unused. */
  isAnyPOS,
  posBusinesses,
  /** Returns the shops where the user has the permission. */
  businessesFilterPermission: businessesWithPermission,
};

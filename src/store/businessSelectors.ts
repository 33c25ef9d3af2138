import {createSelector} from '@reduxjs/toolkit';

import type {Business} from './business';
import {businessesFilterPermission, filterBusinessesByType} from './filterBusinesses';
import type {Permission} from './permission';
import type {RootState} from './types';

const none: Business[] = [];

const selectBusinesses = (state: RootState) => state.chain.value?.data;

const allBusinessList = (state: RootState) => selectBusinesses(state) ?? none;

/** The user's businesses of the app's mode. */
const businessList = createSelector(
  [(state: RootState) => state.businessType, allBusinessList],
  filterBusinessesByType,
);

/** Whether the user has it, but the app's mode shows none of its orders. */
function isOfOtherMode(state: RootState, businessId?: number): boolean {
  const has = (businesses: readonly Business[]) => businesses.some(({id}) => id === businessId);
  return Boolean(state.businessType) && has(allBusinessList(state)) && !has(businessList(state));
}

/** Whether the user has several businesses of the app's mode. */
const isChain = (state: RootState) => businessList(state).length > 1;

/** Whether the user has businesses of both modes, and so must choose one. */
const isSelectedMode = createSelector([allBusinessList], businesses =>
  (['FOOD', 'CLOUD_KITCHEN'] as const).every(type => filterBusinessesByType(type, businesses).length > 0),
);

const posBusinesses = createSelector([allBusinessList], businesses => businesses.filter(({posEnabled}) => posEnabled));

const isAnyPOS = (state: RootState) => posBusinesses(state).length > 0;

const filterPermission = createSelector(
  [
    allBusinessList,
    (state: RootState) => state.namespace.permissionsInNamespaces.value?.data,
    (_: RootState, permission: Permission) => permission,
  ],
  (businesses, permissionsNamespace = [], permission) =>
    businessesFilterPermission({businesses, permissionsNamespace, permission}),
);

export const businessSelectors = {
  isChain,
  businessList,
  isSelectedMode,
  isOfOtherMode,
  allBusinessList,
  /** Unused. */
  isAnyPOS,
  posBusinesses,
  /** The businesses in whose namespace the user has the permission. */
  businessesFilterPermission: filterPermission,
};

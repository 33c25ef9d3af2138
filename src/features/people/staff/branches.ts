import {createSelector} from '@reduxjs/toolkit';

import {t} from '@/i18n/i18n';
import type {LoadAllBusinessInNamespaceFragment} from '@/services/graphql/types.generated';
import type {RootState} from '@/store/types';

export type BranchEntry = LoadAllBusinessInNamespaceFragment;

/** The id of the row "All branches". It is never sent to the server. */
export const ALL_BRANCHES = -1;

/** Returns the rows to choose from. With several shops, the first one is "All branches". */
export const withAllBranches = (businesses: BranchEntry[]): BranchEntry[] =>
  businesses.length > 1
    ? [{id: ALL_BRANCHES, name: t('branch.all'), checker: '', posEnabled: false}, ...businesses]
    : businesses;

export const getRealBranchIds = (ids: number[]) => ids.filter(id => id !== ALL_BRANCHES);

/**
 * Returns the chosen ids after a press on a row. `rowIds`: the ids of all rows. `ALL_BRANCHES` is among the chosen ids
 * while every branch is chosen.
 */
export function toggleBranch(chosen: number[], id: number, rowIds: number[]): number[] {
  const isChosen = chosen.includes(id);
  if (id === ALL_BRANCHES) return isChosen ? [] : rowIds;
  if (isChosen) return getRealBranchIds(chosen).filter(each => each !== id);
  const branchCount = rowIds.length - 1;
  const isLastUnchosen = chosen.length + 1 === branchCount;
  return isLastUnchosen ? [ALL_BRANCHES, ...chosen, id] : [...chosen, id];
}

/**
 * Returns the branches to add to an employee, and to remove. Leaves out branches that the user hasn't touched, since a
 * colleague may have changed them. `possibleStates`: the branches that the page has loaded, and the choice of each
 * failed save. The server may have any of them.
 */
export function changedBranches(possibleStates: number[][], chosen: number[]) {
  const isSurelyAssigned = (id: number) => possibleStates.every(ids => ids.includes(id));
  const maybeAssigned = [...new Set(possibleStates.flat())];
  return {
    added: chosen.filter(id => !isSurelyAssigned(id)),
    removed: maybeAssigned.filter(id => !chosen.includes(id)),
  };
}

const none: BranchEntry[] = [];

export const selectPosBusinesses = (state: RootState) => state.namespace.posBusinessList.value?.data ?? none;

/** True once the shops of the namespace are loaded. Until then, it is unknown whether a new employee needs a PIN. */
export const areBusinessesKnown = ({namespace: {businessList, posBusinessList}}: RootState) =>
  businessList.value.data.length > 0 && posBusinessList.value !== undefined;

export const hasPosBusiness = (state: RootState) => selectPosBusinesses(state).length > 0;

/** True if the new employee will only work at point-of-sale terminals, with a PIN instead of a login. */
export const selectIsPosOnlyInvite = (state: RootState) =>
  hasPosBusiness(state) && state.ui.addEmployeePage.mode === 'POS';

export const posBusinessesIds = createSelector([selectPosBusinesses], businesses => businesses.map(({id}) => id));

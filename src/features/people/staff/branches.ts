import {createSelector} from '@reduxjs/toolkit';

import {t} from '@/i18n/i18n';
import type {LoadAllBusinessInNamespaceFragment} from '@/services/graphql/types.generated';
import type {RootState} from '@/store/types';

/** A shop that an employee may work in. */
export type BranchEntry = LoadAllBusinessInNamespaceFragment;

/** Marks the row for all branches. It never goes to the server. */
export const ALL_BRANCHES = -1;

/** What there is to choose from: several branches can also be chosen at once. */
export const withAllBranches = (businesses: BranchEntry[]): BranchEntry[] =>
  businesses.length > 1
    ? [{id: ALL_BRANCHES, name: t('branch.all'), checker: '', posEnabled: false}, ...businesses]
    : businesses;

export const getRealBranchIds = (ids: number[]) => ids.filter(id => id !== ALL_BRANCHES);

/** The chosen ids after a press on a row, of all that the list has. The mark stands first while every branch is chosen. */
export function toggleBranch(chosen: number[], id: number, all: number[]): number[] {
  const isChosen = chosen.includes(id);
  if (id === ALL_BRANCHES) return isChosen ? [] : all;
  if (isChosen) return getRealBranchIds(chosen).filter(each => each !== id);
  const branchCount = all.length - 1;
  const isLastMissing = chosen.length + 1 === branchCount;
  return isLastMissing ? [ALL_BRANCHES, ...chosen, id] : [...chosen, id];
}

/**
 * What was ticked and unticked. The rest isn't sent: a colleague may have changed it since. `held` is all that the page
 * has stood for: where the employee works, and what was tried without success, which may have arrived all the same.
 */
export const changedBranches = (possibleStates: number[][], chosen: number[]) => ({
  added: chosen.filter(id => !possibleStates.every(ids => ids.includes(id))),
  removed: [...new Set(possibleStates.flat())].filter(id => !chosen.includes(id)),
});

const none: BranchEntry[] = [];

export const selectPosBusinesses = (state: RootState) => state.namespace.posBusinessList.value?.data ?? none;

/** Before that nobody knows where a new employee could work, and whether they need a PIN. Every namespace has a shop. */
export const areBusinessesKnown = ({namespace: {businessList, posBusinessList}}: RootState) =>
  businessList.value.data.length > 0 && posBusinessList.value !== undefined;

/** Whether the staff of the namespace can work at a point-of-sale terminal. */
export const hasPosBusiness = (state: RootState) => selectPosBusinesses(state).length > 0;

/** Whether the new employee of the invitation's form is to work at such terminals alone. */
export const selectIsPosOnlyInvite = (state: RootState) =>
  hasPosBusiness(state) && state.ui.addEmployeePage.mode === 'POS';

export const posBusinessesIds = createSelector([selectPosBusinesses], businesses => businesses.map(({id}) => id));

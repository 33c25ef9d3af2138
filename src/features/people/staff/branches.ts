import {t} from '@/i18n/i18n';
import type {LoadAllBusinessInNamespaceFragment} from '@/services/graphql/types.generated';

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
  const hasRowForAll = rowIds.includes(ALL_BRANCHES);
  const isLastUnchosen = chosen.length + 1 === getRealBranchIds(rowIds).length;
  return hasRowForAll && isLastUnchosen ? [ALL_BRANCHES, ...chosen, id] : [...chosen, id];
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

/*
 * Keeps the branches of an employee and saves a new choice as a difference. `save` turns the
 * checked rows into ids to add and remove, then adopts the ids the operation returns, even if it
 * isn't done.
 */
import {useRef, useState} from 'react';

import {useOneAtATime} from '@/base/useOneAtATime';
import {actionsNamespace} from '@/shared/namespaces/operations/namespace';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import type {Employee} from '@/store/state/namespace';

import {ALL_BRANCHES, type BranchEntry, changedBranches, getRealBranchIds} from '../../branches';

const branchesOf = ({businesses}: Employee): BranchEntry[] =>
  businesses.data.map(({businessId, businessName, businessChecker, businessBranch}) => ({
    id: businessId,
    name: businessName,
    checker: businessChecker,
    branch: businessBranch,
    posEnabled: false,
  }));

/** `onSaved`: called once the server has accepted all changes. */
export function useBranchChoice(employee: Employee, onSaved: () => void) {
  const dispatch = useAppDispatch();
  const allBranches = useAppSelector(state => state.namespace.businessList.value.data);
  const [assigned, setAssigned] = useState(() => branchesOf(employee));
  const assignedIds = assigned.map(({id}) => id);
  /** Choices whose save has failed. The server may have them anyway, so the next save takes them into account. */
  const failedChoices = useRef<number[][]>([]);

  const [save, isSaving] = useOneAtATime(async (checkedRowIds: number[]) => {
    const chosenIds = getRealBranchIds(checkedRowIds);
    // With 1 and 2 assigned and a failed choice of 1 and 3, both lists are passed on. A new choice
    // of 1 and 2 can then still remove 3.
    const possibleStates = [assignedIds, ...failedChoices.current];
    const {added, removed} = changedBranches(possibleStates, chosenIds);
    const change = {before: assignedIds, added, removed};
    const {businessIds, isDone} = await dispatch(actionsNamespace.changeBusinesses(employee.userId, change));
    setAssigned(allBranches.filter(({id}) => businessIds.includes(id)));
    failedChoices.current = isDone ? [] : [...failedChoices.current, chosenIds];
    if (isDone) onSaved();
  });

  // Compares counts, not ids. With 3 of 3 assigned, `checkedRowIds` starts with the row for all
  // branches.
  const hasAll = assigned.length === allBranches.length;
  return {
    allBranches,
    assigned,
    checkedRowIds: hasAll ? [ALL_BRANCHES, ...assignedIds] : assignedIds,
    hasAll,
    save,
    isSaving,
  };
}

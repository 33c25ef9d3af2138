import {useRef, useState} from 'react';

import {useOneAtATime} from '@/base/useOneAtATime';
import {actionsNamespace} from '@/shared/namespaces/operations/namespace';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import type {Employee} from '@/store/state/namespace';

import {ALL_BRANCHES, type BranchEntry, changedBranches, getRealBranchIds} from '../../branches';

const entriesOf = ({businesses}: Employee): BranchEntry[] =>
  businesses.data.map(({businessId, businessName, businessChecker, businessBranch}) => ({
    id: businessId,
    name: businessName,
    checker: businessChecker,
    branch: businessBranch,
    posEnabled: false,
  }));

/**
 * Returns the branches where an employee works (`assigned`), and `save` to change them. `onSaved` is called once the
 * server has accepted all changes.
 */
export function useBranchChoice(employee: Employee, onSaved: () => void) {
  const dispatch = useAppDispatch();
  const businesses = useAppSelector(state => state.namespace.businessList.value.data);
  const [assigned, setAssigned] = useState(() => entriesOf(employee));
  const assignedIds = assigned.map(({id}) => id);
  /** The choices whose save has failed. The server may have made the changes anyway. */
  const failedTries = useRef<number[][]>([]);

  const [save, isSaving] = useOneAtATime(async (confirmed: number[]) => {
    const chosen = getRealBranchIds(confirmed);
    const change = {before: assignedIds, ...changedBranches([assignedIds, ...failedTries.current], chosen)};
    const {businessIds, isDone} = await dispatch(actionsNamespace.changeBusinesses(employee.userId, change));
    setAssigned(businesses.filter(({id}) => businessIds.includes(id)));
    failedTries.current = isDone ? [] : [...failedTries.current, chosen];
    if (isDone) onSaved();
  });

  const hasAll = assigned.length === businesses.length;
  return {
    businesses,
    assigned,
    checkedRows: hasAll ? [ALL_BRANCHES, ...assignedIds] : assignedIds,
    hasAll,
    save,
    isSaving,
  };
}

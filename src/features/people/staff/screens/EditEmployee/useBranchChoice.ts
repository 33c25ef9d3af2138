import {useState} from 'react';

import {useOneAtATime} from '@/base/useOneAtATime';
import {actionsNamespace} from '@/shared/namespaces/operations/namespace';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import type {Employee} from '@/store/state/namespace';

import {ALL_BRANCHES, type BranchEntry, realIds} from '../../branches';

const entriesOf = ({businesses}: Employee): BranchEntry[] =>
  businesses.data.map(({businessId, businessName, businessChecker, businessBranch}) => ({
    id: businessId,
    name: businessName,
    checker: businessChecker,
    branch: businessBranch,
    posEnabled: false,
  }));

/** Where an employee may work. `onSaved` hears when the server has taken all of a choice. */
export function useBranchChoice(employee: Employee, onSaved: () => void) {
  const dispatch = useAppDispatch();
  const businesses = useAppSelector(state => state.namespace.businessList.value.data);
  const [selected, setSelected] = useState(() => entriesOf(employee));
  const ids = selected.map(({id}) => id);

  const [choose, isSaving] = useOneAtATime(async (confirmed: number[]) => {
    const removed = ids.filter(id => !confirmed.includes(id));
    const {chooseBusinesses} = actionsNamespace;
    const [hasAdded, hasRemoved] = await dispatch(chooseBusinesses(employee.userId, realIds(confirmed), removed));
    const chosen = (hasAdded ? businesses : selected).filter(({id}) => confirmed.includes(id));
    setSelected(hasRemoved ? chosen : [...chosen, ...selected.filter(({id}) => removed.includes(id))]);
    if (hasAdded && hasRemoved) onSaved();
  });

  const hasAll = selected.length === businesses.length;
  return {businesses, selected, chosenIds: hasAll ? [ALL_BRANCHES, ...ids] : ids, hasAll, choose, isSaving};
}

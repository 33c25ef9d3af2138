import {useState} from 'react';

import {execPromise} from '@/base/execPromise';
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

/**
 * Where an employee may work. A change shows at once, and goes back as far as the server refuses it. The next one waits: an
 * earlier removal that comes late would win over it.
 */
export function useBranchChoice(employee: Employee) {
  const dispatch = useAppDispatch();
  const businesses = useAppSelector(state => state.namespace.businessList.value.data);
  const [selected, setSelected] = useState(() => entriesOf(employee));
  const ids = selected.map(({id}) => id);

  const [choose, isSaving] = useOneAtATime(async (confirmed: number[]) => {
    const removed = selected.filter(({id}) => !confirmed.includes(id));
    setSelected(businesses.filter(({id}) => confirmed.includes(id)));

    const {setEmployeeBusiness, removeEmployeeBusiness} = actionsNamespace;
    const add = async () => {
      const [, failure] = await execPromise(dispatch(setEmployeeBusiness(employee.userId, realIds(confirmed))));
      if (failure) setSelected(current => current.filter(({id}) => ids.includes(id)));
    };
    const remove = async () => {
      const removedIds = removed.map(({id}) => id);
      const [, failure] = await execPromise(dispatch(removeEmployeeBusiness(employee.userId, removedIds)));
      if (failure) setSelected(current => [...current, ...removed]);
    };
    await Promise.all([add(), removed.length > 0 && remove()]);
  });

  const hasAll = selected.length === businesses.length;
  return {businesses, selected, chosenIds: hasAll ? [ALL_BRANCHES, ...ids] : ids, hasAll, choose, isSaving};
}

import {useEffect, useEffectEvent} from 'react';

import {useAppDispatch, useAppSelector} from '@/store/hooks';
import type {AppThunk} from '@/store/types';

import {ALL_BRANCHES, type BranchEntry, withAllBranches} from '../../branches';
import {actionsAddEmployePage} from '../../state/addEmployeePage';

const chooseAllUnlessPicked =
  (choices: BranchEntry[]): AppThunk =>
  (dispatch, getState) => {
    const chosenIds = getState().ui.addEmployeePage.businessIds.value.map(({id}) => id);
    const hadAll = chosenIds.includes(ALL_BRANCHES);
    const hasPickedSome = !hadAll && choices.some(({id}) => chosenIds.includes(id));
    if (hasPickedSome) return;
    dispatch(actionsAddEmployePage.setAddEmployeePage({businessIds: {value: choices}}));
  };

/**
 * Chooses all branches for the new employee, unless the user has picked some. Does so again if a staff list on top of
 * this form reloads the shops, and they have changed. Returns a key that changes with them.
 */
export function useBranchesChosenByDefault(): string {
  const dispatch = useAppDispatch();
  const businesses = useAppSelector(state => state.namespace.businessList.value.data);
  const shopsKey = businesses.map(({id}) => id).join();
  const updateBranches = useEffectEvent(() => void dispatch(chooseAllUnlessPicked(withAllBranches(businesses))));
  useEffect(() => updateBranches(), [shopsKey]);
  return shopsKey;
}

import {useIsFocused} from '@react-navigation/native';
import {useEffect, useEffectEvent} from 'react';

import {isRouteOpen} from '@/base/navigate';
import {type BranchChoice, defaultBranch, getAllBranchesChoice} from '@/store/branchOfBusiness';
import {businessSelectors} from '@/store/businessSelectors';
import {getStore} from '@/store/current';
import {useAppDispatch} from '@/store/hooks';
import {actionsBranch} from '@/store/operations/branch';
import {ALL_BRANCHES} from '@/store/state/branch';

/**
 * `resetBranch`: whose orders the list shows.
 * - True: those of all branches.
 * - False: those of the managed shop. If the list is open and shows all branches, it stays so.
 * - Undefined: an open list keeps its branch, and a new list shows the managed shop.
 */
export type OrderListParams = {resetBranch?: boolean} | undefined;

/**
 * The branch that the open list shows. This isn't state of the component, since a press on a notice may close the list
 * and open a new one, which has to show the same branch.
 */
let shownBranch: BranchChoice | undefined;

/**
 * Chooses the branch whose orders the list shows: at first the managed shop or, without one, all branches. When staff
 * come back from a page of another shop, the list shows its last branch again.
 * Returns the function with which staff choose another branch.
 */
export function useShownBranch(params: OrderListParams) {
  const dispatch = useAppDispatch();
  const isFocused = useIsFocused();
  const showBranch = (branch: BranchChoice) => {
    shownBranch = branch;
    dispatch(actionsBranch.update(branch));
  };

  // If a press on a notice leads back to the open list, the list gets new route params.
  const applyParams = useEffectEvent(() => {
    const state = getStore().getState();
    if (!businessSelectors.isChain(state)) return;
    const resetBranch = params?.resetBranch;
    if (resetBranch) {
      showBranch(getAllBranchesChoice());
      return;
    }
    const isNewList = !shownBranch;
    // A list of all branches has the managed shop's orders, too. Keep it: the kitchen may cook for several brands.
    const mustLeaveBranch = resetBranch !== undefined && shownBranch?.id !== ALL_BRANCHES;
    if (isNewList || mustLeaveBranch) showBranch(defaultBranch(state.restaurant.value));
  });
  useEffect(() => applyParams(), [params]);

  const restoreBranch = useEffectEvent(() => {
    const state = getStore().getState();
    if (!shownBranch || shownBranch.id === state.branch.id) return;
    const {id} = shownBranch;
    // The user may have lost access to that branch meanwhile.
    const isAvailable =
      id === ALL_BRANCHES || businessSelectors.allBusinessList(state).some(business => business.id === id);
    if (isAvailable) showBranch(shownBranch);
  });
  useEffect(() => {
    if (isFocused) restoreBranch();
  }, [isFocused]);

  useEffect(
    () => () => {
      if (!shownBranch || isRouteOpen('order')) return;
      shownBranch = undefined;
      dispatch(actionsBranch.update(defaultBranch(getStore().getState().restaurant.value)));
    },
    [dispatch],
  );
  return showBranch;
}

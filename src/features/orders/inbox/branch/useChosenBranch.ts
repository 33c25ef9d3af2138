import {businessSelectors} from '@/store/businessSelectors';
import {useAppSelector} from '@/store/hooks';

/** Returns the business of the chosen branch, even if the app's mode hides it: a notification may have chosen it. */
export const useChosenBranch = () =>
  useAppSelector(state => businessSelectors.allBusinessList(state).find(({id}) => id === state.branch.id));

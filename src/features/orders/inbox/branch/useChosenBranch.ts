import {businessSelectors} from '@/store/businessSelectors';
import {useAppSelector} from '@/store/hooks';

/**
 * Returns the business of the chosen branch. Searches the shops of both modes, since a notification may have chosen a
 * branch of the other mode.
 */
export const useChosenBranch = () =>
  useAppSelector(state => businessSelectors.allBusinessList(state).find(({id}) => id === state.branch.id));

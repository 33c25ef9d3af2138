import {businessSelectors} from '@/store/businessSelectors';
import {useAppSelector} from '@/store/hooks';

/** The business of the chosen branch, which a notification may have chosen from the app's other mode. */
export const useChosenBranch = () =>
  useAppSelector(state => businessSelectors.allBusinessList(state).find(({id}) => id === state.branch.id));

import {businessSelectors} from '@/store/businessSelectors';
import {useAppSelector} from '@/store/hooks';

/** The business of the selected branch; none while all branches are. */
export const useSelectedBusiness = () =>
  useAppSelector(state => businessSelectors.businessList(state).find(({id}) => id === state.branch.id));

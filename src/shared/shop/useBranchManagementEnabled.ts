import {businessSelectors} from '@/store/businessSelectors';
import {useAppSelector} from '@/store/hooks';
import type {RootState} from '@/store/types';

/** True if the user has several restaurants, several cloud kitchens, or both kinds of shops. */
export const selectHasOtherShops = (state: RootState) =>
  businessSelectors.isChain(state) || businessSelectors.isSelectedMode(state);

/** True if the user can switch to other shops. */
export const useBranchManagementEnabled = () => useAppSelector(selectHasOtherShops);

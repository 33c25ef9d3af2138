import {businessSelectors} from '@/store/businessSelectors';
import {useAppSelector} from '@/store/hooks';
import type {RootState} from '@/store/types';

export const selectHasOtherShops = (state: RootState) =>
  businessSelectors.isChain(state) || businessSelectors.isSelectedMode(state);

/** Whether the user has other businesses to go back to from the one being managed. */
export const useBranchManagementEnabled = () => useAppSelector(selectHasOtherShops);

import {createSelector} from '@reduxjs/toolkit';

import type {RootState} from '@/store/types';

import type {BranchEntry} from './branches';

const none: BranchEntry[] = [];

export const selectPosBusinesses = (state: RootState) => state.namespace.posBusinessList.value?.data ?? none;

/** True once the shops of the namespace are loaded. Until then, it is unknown whether a new employee needs a PIN. */
export const areBusinessesKnown = ({namespace: {businessList, posBusinessList}}: RootState) =>
  businessList.value.data.length > 0 && posBusinessList.value !== undefined;

export const hasPosBusiness = (state: RootState) => selectPosBusinesses(state).length > 0;

/** True if the new employee will only work at point-of-sale terminals, with a PIN instead of a login. */
export const selectIsPosOnlyInvite = (state: RootState) =>
  hasPosBusiness(state) && state.ui.addEmployeePage.mode === 'POS';

export const posBusinessesIds = createSelector([selectPosBusinesses], businesses => businesses.map(({id}) => id));

import {createSelector} from '@reduxjs/toolkit';

import type {RootState} from '@/store/types';

/** The customers' complaints that the shop can still appeal against. */
export const appealableComplainsSelector = createSelector([(state: RootState) => state.appeals.complains], complains =>
  complains.filter(({appealedStatus}) => appealedStatus === 'APPEALABLE'),
);

export const haveComplainsSelector = (state: RootState) => state.appeals.complains.length > 0;

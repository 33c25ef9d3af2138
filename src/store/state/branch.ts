import {createSlice, type PayloadAction} from '@reduxjs/toolkit';

import {t} from '@/i18n/i18n';

/** Takes the place of a shop's id if all branches are chosen. */
export const ALL_BRANCHES = -1;

export type Branch = {
  /** The id of the shop, or `ALL_BRANCHES`. */
  id: number;
  name: string;
  publicId: string;
  namespaceId?: string;
  permissions: string[];
};

/** Returns the entry that stands for all branches. */
export const getAllBranchData = (): Branch => ({
  id: ALL_BRANCHES,
  name: t('branch.all'),
  publicId: '',
  permissions: [],
});

/** The branch whose orders staff look at, or all branches. Pages such as the reports have a choice of their own. */
const slice = createSlice({
  name: 'branch',
  initialState: getAllBranchData(),
  reducers: {
    update: (state, {payload}: PayloadAction<Branch | null | undefined>) => payload ?? state,
    reset: () => getAllBranchData(),
  },
});

export const eventBranch = slice.actions;
export default slice.reducer;

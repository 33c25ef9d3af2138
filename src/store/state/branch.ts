import {createSlice, type PayloadAction} from '@reduxjs/toolkit';

import {t} from '@/i18n/i18n';

/** In place of a business's id. */
export const ALL_BRANCHES = -1;

export type Branch = {
  /** The id of the business, or `ALL_BRANCHES`. */
  id: number;
  name: string;
  publicId: string;
  namespaceId?: string;
  /** What the user may do in that namespace. */
  permissions: string[];
};

export const getAllBranchData = (): Branch => ({
  id: ALL_BRANCHES,
  name: t('branch.all'),
  publicId: '',
  permissions: [],
});

/** The branch whose orders staff look at, or all of them. Other pages about a branch keep their own choice. */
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

import {createSlice} from '@reduxjs/toolkit';

import type {RoleFragment} from '@/services/graphql/types.generated';

import {mergeFields} from '@/store/formFields';

export type CreateRolePage = {
  name: string;
  /** The ticked permission codes. */
  permissions: string[];
  /** Indexes of the expanded permission groups. */
  toggleExpandGroup: number[];
  errorMessage: {name: string; permissions: string};
  selectedRole?: RoleFragment;
  /** True for the platform's own roles (`isSystemRole`), which can't be changed. */
  isDefaultRole: boolean;
  isFetching: boolean;
};

const initialState: CreateRolePage = {
  name: '',
  permissions: [],
  toggleExpandGroup: [],
  errorMessage: {name: '', permissions: ''},
  isDefaultRole: false,
  isFetching: false,
};

const slice = createSlice({
  name: 'createRolePage',
  initialState,
  reducers: {setCreateRolePage: mergeFields<CreateRolePage>(), resetCreateRolePage: () => initialState},
});

export const actionsCreateRole = slice.actions;
export default slice.reducer;

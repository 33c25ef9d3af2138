/*
 * Keeps the permission groups in a Redux slice whose one action is built by `fieldSetters` for the
 * `value` field. `value` is missing at the start, so readers must expect undefined or null too.
 */
import {createSlice} from '@reduxjs/toolkit';

import type {PermissionGroupsQuery} from '@/services/graphql/types.generated';
import {fieldSetters} from '@/store/fieldSetters';
import type {ResponsePart} from '@/store/responsePart';

/** All permissions that a role can have, in groups. */
type State = {value?: ResponsePart<PermissionGroupsQuery, ['permissions']> | null; isFetching: boolean};

const initialState: State = {isFetching: false};
const {set} = fieldSetters<State>();

const slice = createSlice({
  name: 'permissionGroup',
  initialState,
  reducers: {setPermisionGroups: set('value')},
});

export const eventPermissionGroup = slice.actions;
export default slice.reducer;

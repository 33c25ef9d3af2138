import {createSlice} from '@reduxjs/toolkit';

import type {LoadAllBusinessInNamespaceFragment, RoleFragment} from '@/services/graphql/types.generated';
import {type Field, mergeFields} from '@/store/pageForm';

/** How a member of staff signs in. */
export const LOGIN_METHOD = {PHONE: 'PHONE', EMAIL: 'EMAIL', PIN: 'PIN'} as const;
export type LoginMethod = keyof typeof LOGIN_METHOD;

export type AddEmployeePage = {
  name: Field<string>;
  phone: Field<string>;
  email: Field<string>;
  /** Where the invitation goes. */
  userPhone: Field<string>;
  userEmail: Field<string>;
  role: Field<RoleFragment | undefined>;
  /** For the point-of-sale terminal. */
  pin: Field<string>;
  /** "POS": works on the point-of-sale terminal only. */
  mode: 'ALL' | 'POS';
  invitationType: LoginMethod;
  /** Where they may work. */
  businessIds: Field<LoadAllBusinessInNamespaceFragment[]>;
};

const initialState: AddEmployeePage = {
  name: {value: ''},
  phone: {value: ''},
  email: {value: ''},
  userPhone: {value: ''},
  userEmail: {value: ''},
  role: {value: undefined},
  pin: {value: ''},
  mode: 'ALL',
  invitationType: 'PHONE',
  businessIds: {value: []},
};

const slice = createSlice({
  name: 'addEmployePage',
  initialState,
  reducers: {setAddEmployeePage: mergeFields<AddEmployeePage>(), resetAddEmployePage: () => initialState},
});

export const actionsAddEmployePage = slice.actions;
export default slice.reducer;

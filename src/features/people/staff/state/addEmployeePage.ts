import {createSlice} from '@reduxjs/toolkit';

import type {LoadAllBusinessInNamespaceFragment, RoleFragment} from '@/services/graphql/types.generated';
import {type Field, mergeFields} from '@/store/formFields';

export const LOGIN_METHOD = {PHONE: 'PHONE', EMAIL: 'EMAIL', PIN: 'PIN'} as const;
export type LoginMethod = keyof typeof LOGIN_METHOD;

export type AddEmployeePage = {
  name: Field<string>;
  phone: Field<string>;
  email: Field<string>;
  /** The login. The invitation is sent to this phone number, or to `userEmail`. */
  userPhone: Field<string>;
  userEmail: Field<string>;
  role: Field<RoleFragment | undefined>;
  /** For the point-of-sale terminals. */
  pin: Field<string>;
  /** "POS": the employee has no login, only a PIN for the terminals. `invitationType` is then "PIN". */
  mode: 'ALL' | 'POS';
  invitationType: LoginMethod;
  /** The employee's branches: whole records, despite the name. */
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

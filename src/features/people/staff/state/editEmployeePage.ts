import {createSlice} from '@reduxjs/toolkit';

import {type Field, mergeFields} from '@/store/pageForm';

/** An employee's details, and the user's own PIN: one may lie over the other, so each empties only what is its own. */
export type EditEmployeePage = {name: Field<string>; phone: Field<string>; email: Field<string>; pin: Field<string>};

const initialState: EditEmployeePage = {name: {value: ''}, phone: {value: ''}, email: {value: ''}, pin: {value: ''}};

const slice = createSlice({
  name: 'editEmployePage',
  initialState,
  reducers: {
    setEditEmployeePage: mergeFields<EditEmployeePage>(),
    /** Unused. */
    resetEditEmployePage: () => initialState,
  },
});

export const actionsEditEmployeePage = slice.actions;
export default slice.reducer;

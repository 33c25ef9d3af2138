import {createSlice} from '@reduxjs/toolkit';

import {type Field, mergeFields} from '@/store/formFields';

/**
 * The form of an employee's details, and the user's own PIN. Both screens may be open at once, so each one only clears
 * its own fields.
 */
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

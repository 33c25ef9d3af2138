import {createSlice} from '@reduxjs/toolkit';

import {type Field, mergeFields} from '@/store/pageForm';

export type EditEmployeePage = {name: Field<string>; phone: Field<string>; email: Field<string>; pin: Field<string>};

const initialState: EditEmployeePage = {name: {value: ''}, phone: {value: ''}, email: {value: ''}, pin: {value: ''}};

const slice = createSlice({
  name: 'editEmployePage',
  initialState,
  reducers: {setEditEmployeePage: mergeFields<EditEmployeePage>(), resetEditEmployePage: () => initialState},
});

export const actionsEditEmployeePage = slice.actions;
export default slice.reducer;

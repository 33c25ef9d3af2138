import {createSlice} from '@reduxjs/toolkit';

import {type Field, mergeFields} from '@/store/formFields';
import type {NamedForm} from '../../editor/namedForm';

/** The form of the group editor. */
export type EditMenuGroupPage = NamedForm & {
  isFetching: boolean;
  /** As "HH:mm". Empty if no time is set. */
  startTime: Field<string>;
  endTime: Field<string>;
  /** Whether the group has selling hours. */
  activeLimiteTime: boolean;
  /** Opens if staff enter the name of the recommended group. */
  showRecommendedMenuModal: boolean;
};

const initialState: EditMenuGroupPage = {
  isFetching: false,
  primaryName: {value: ''},
  englishName: {value: ''},
  previousPrimaryName: '',
  autoEnglishName: '',
  startTime: {value: ''},
  endTime: {value: ''},
  activeLimiteTime: false,
  showRecommendedMenuModal: false,
};

const slice = createSlice({
  name: 'editMenuGroupPage',
  initialState,
  reducers: {setEditMenuGroupPage: mergeFields<EditMenuGroupPage>(), resetEditMenuGroupPage: () => initialState},
});

export const eventEditMenuGroupPage = slice.actions;
export default slice.reducer;

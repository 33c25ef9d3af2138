/*
 * Keeps the route name of the screen in front in the store; it is undefined until
 * `setCurrentScreen` has first been dispatched.
 */
import {createSlice} from '@reduxjs/toolkit';

import {fieldSetters} from '@/store/fieldSetters';

/** The route name of the screen in front. */
type State = {currentScreen?: string};

const initialState: State = {};

const slice = createSlice({
  name: 'navigationStore',
  initialState,
  reducers: {setCurrentScreen: fieldSetters<State>().set('currentScreen')},
});

export const eventNavigationStore = slice.actions;
export default slice.reducer;

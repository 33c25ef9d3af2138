/*
 * Builds a slice with a visibility flag and a step index that starts at 1, and exports its actions
 * and reducer.
 */
import {createSlice} from '@reduxjs/toolkit';

import {fieldSetters} from '@/store/fieldSetters';

type State = {visible: boolean; stepIndex: number};

const initialState: State = {visible: false, stepIndex: 1};
const {set} = fieldSetters<State>();

/** Unused. */
const slice = createSlice({
  name: 'tutorialOrder',
  initialState,
  reducers: {setVisible: set('visible'), setNextStep: set('stepIndex')},
});

export const eventTutorialOrder = slice.actions;
export default slice.reducer;

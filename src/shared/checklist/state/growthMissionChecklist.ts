/*
 * Keeps the growth missions and their loading flag apart from the fundamental checklist, so
 * loading one doesn't affect the other. `getOnboardingChecklist` fills both slices.
 */
import {createSlice} from '@reduxjs/toolkit';

import {fieldSetters} from '@/store/fieldSetters';
import {shopChanged} from '@/store/shopChanged';
import type {BusinessChecklist} from './onboardingChecklist';

/**
 * `value` stays undefined until a checklist has been stored.
 */
type State = {isFetching: boolean; value?: BusinessChecklist};

const initialState: State = {isFetching: false};
const {set, setIfGiven} = fieldSetters<State>();

const slice = createSlice({
  name: 'growthMissionChecklist',
  initialState,
  reducers: {
    setGrowthMission: setIfGiven('value'),
    isFetching: set('isFetching'),
    /** Unused. */
    resetChecklist: () => initialState,
  },
  // Missions belong to one shop, so they go when it changes.
  extraReducers: builder => builder.addCase(shopChanged, () => initialState),
});

export const eventGrowthMissionChecklist = slice.actions;
export default slice.reducer;

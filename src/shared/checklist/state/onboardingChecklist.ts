/*
 * Stores the fundamental checklist of the managed shop with its loading flag. `getChecklistStatus`
 * derives the progress from `value`.
 */
import {createSlice} from '@reduxjs/toolkit';

import type {GetBusinessChecklistQuery} from '@/services/graphql/types.generated';
import {fieldSetters} from '@/store/fieldSetters';
import type {ResponsePart} from '@/store/responsePart';
import {shopChanged} from '@/store/shopChanged';

/**
 * Also the type of the growth missions, since both groups come from the same query.
 */
export type BusinessChecklist = ResponsePart<GetBusinessChecklistQuery, ['my', 'checklist']>;

type State = {isFetching: boolean; value?: BusinessChecklist};

const initialState: State = {isFetching: false};
const {set, setIfGiven} = fieldSetters<State>();

const slice = createSlice({
  name: 'onboardingChecklist',
  initialState,
  reducers: {
    setOnboardingChecklist: setIfGiven('value'),
    isFetching: set('isFetching'),
    /** Unused. */
    resetChecklist: () => initialState,
  },
  // Without this, the progress of the previous shop would show until the next load.
  extraReducers: builder => builder.addCase(shopChanged, () => initialState),
});

export const eventOnboardingChecklist = slice.actions;
export default slice.reducer;

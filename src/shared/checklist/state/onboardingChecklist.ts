import {createSlice} from '@reduxjs/toolkit';

import type {GetBusinessChecklistQuery} from '@/services/graphql/types.generated';
import {anotherShop} from '@/store/anotherShop';
import {fieldSetters} from '@/store/fieldSetters';
import type {ResponsePart} from '@/store/responsePart';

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
  extraReducers: builder => builder.addCase(anotherShop, () => initialState),
});

export const eventOnboardingChecklist = slice.actions;
export default slice.reducer;

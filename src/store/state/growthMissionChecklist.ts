/*
 * Keeps the checklist of a shop with a flag for its loading, until the checklist or the restaurant
 * is reset.
 */
import {createSlice} from '@reduxjs/toolkit';

import type {GetBusinessChecklistQuery} from '@/services/graphql/types.generated';

import type {AnswerPart} from '../answerPart';
import {fieldSetters} from '../fieldSetters';
import {eventRestaurant} from './restaurant';

type GrowthMission = AnswerPart<GetBusinessChecklistQuery, ['my', 'checklist']>;

type GrowthMissionState = {isFetching: boolean; value?: GrowthMission};

const initialState: GrowthMissionState = {isFetching: false};
const {set, keep} = fieldSetters<GrowthMissionState>();

const slice = createSlice({
  name: 'growthMissionChecklist',
  initialState,
  reducers: {
    isFetching: set('isFetching'),
    setGrowthMission: keep('value'),
    // `initialState` has no `value`, so this removes the checklist and also sets the flag to
    // false.
    resetChecklist: () => initialState,
  },
  // Without this, the checklist of the previous shop would stay after `resetRestaurant`.
  extraReducers: builder => builder.addCase(eventRestaurant.resetRestaurant, () => initialState),
});

export const eventGrowthMissionChecklist = slice.actions;
export default slice.reducer;

import {createSlice} from '@reduxjs/toolkit';

import type {GetBusinessChecklistQuery} from '@/services/graphql/types.generated';
import {fieldSetters} from '@/store/fieldSetters';
import type {ResponsePart} from '@/store/responsePart';
import {shopChanged} from '@/store/shopChanged';

type GrowthMission = ResponsePart<GetBusinessChecklistQuery, ['my', 'checklist']>;

type GrowthMissionState = {isFetching: boolean; value?: GrowthMission};

const initialState: GrowthMissionState = {isFetching: false};
const {set, setIfGiven} = fieldSetters<GrowthMissionState>();

const slice = createSlice({
  name: 'growthMissionChecklist',
  initialState,
  reducers: {
    isFetching: set('isFetching'),
    setGrowthMission: setIfGiven('value'),
    /** Unused. */
    resetChecklist: () => initialState,
  },
  extraReducers: builder => builder.addCase(shopChanged, () => initialState),
});

export const eventGrowthMissionChecklist = slice.actions;
export default slice.reducer;

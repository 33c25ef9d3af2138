/*
 * Keeps a start and an end date, which are replaced together.
 */
import {createSlice, type PayloadAction} from '@reduxjs/toolkit';

export type DateRange = {startDate: Date; endDate: Date};

/**
 * Made once on import, so each reset returns this same object.
 */
const loadedAt = new Date();
const initialState: DateRange = {startDate: loadedAt, endDate: loadedAt};

/** The range that the order history shows. */
const slice = createSlice({
  name: 'dateRange',
  initialState,
  reducers: {
    // An absent range changes nothing.
    setDateRange: (state, {payload}: PayloadAction<DateRange | null | undefined>) => payload ?? state,
  },
});

export const eventDateRange = slice.actions;
export default slice.reducer;

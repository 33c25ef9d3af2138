import {createSlice} from '@reduxjs/toolkit';

import {fieldSetters} from '@/store/fieldSetters';

/** What the server accepted and will show in a few minutes; also the key of the sheet's texts. */
export const AsyncOrderBottomSheetType = {
  IN_PROGRESS: 'inProgress',
  READY: 'ready',
  CANCELLED: 'cancelled',
  EDITED: 'edited',
  COMPLETED: 'completed',
  CANCEL_ORDER_OUTSYNCED: 'cancelOrderOutsynced',
} as const;
export type AsyncOrderBottomSheetType = (typeof AsyncOrderBottomSheetType)[keyof typeof AsyncOrderBottomSheetType];

type State = {bottomSheetType?: AsyncOrderBottomSheetType};

const initialState: State = {};

const slice = createSlice({
  name: 'asyncOrder',
  initialState,
  reducers: {showBottomSheet: fieldSetters<State>().set('bottomSheetType'), closeBottomSheet: () => initialState},
});

export const eventAsyncOrder = slice.actions;
export default slice.reducer;

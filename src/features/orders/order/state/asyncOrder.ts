import {createSlice, type PayloadAction} from '@reduxjs/toolkit';

import {getOrderLabel} from '@/shared/orders/shortOrderNumber';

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

type State = {bottomSheetType?: AsyncOrderBottomSheetType; orderLabel?: string};

const initialState: State = {};

const slice = createSlice({
  name: 'asyncOrder',
  initialState,
  reducers: {
    showBottomSheet: {
      reducer: (_state, {payload}: PayloadAction<State>) => payload,
      /** `order`: named where staff may have left it by then. */
      prepare: (bottomSheetType?: AsyncOrderBottomSheetType, order?: Parameters<typeof getOrderLabel>[0]) => ({
        payload: {bottomSheetType, orderLabel: order && getOrderLabel(order)},
      }),
    },
    closeBottomSheet: () => initialState,
  },
});

export const eventAsyncOrder = slice.actions;
export default slice.reducer;

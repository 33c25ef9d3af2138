import {createSlice, type PayloadAction} from '@reduxjs/toolkit';

import {getOrderLabel} from '@/shared/orders/shortOrderNumber';

/**
 * The changes that the server only applies some minutes later. Each is also the key of the texts on the bottom sheet.
 */
export const AsyncOrderBottomSheetType = {
  IN_PROGRESS: 'inProgress',
  READY: 'ready',
  CANCELLED: 'cancelled',
  EDITED: 'edited',
  COMPLETED: 'completed',
  /** The exception: others have cancelled the open order. */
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
      /** `order`: named on the sheet, since staff may look at another order by then. */
      prepare: (bottomSheetType?: AsyncOrderBottomSheetType, order?: Parameters<typeof getOrderLabel>[0]) => ({
        payload: {bottomSheetType, orderLabel: order && getOrderLabel(order)},
      }),
    },
    closeBottomSheet: () => initialState,
  },
});

export const eventAsyncOrder = slice.actions;
export default slice.reducer;

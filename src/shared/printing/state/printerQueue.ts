import {createSlice, type PayloadAction} from '@reduxjs/toolkit';

const initialState: number[] = [];

/** Ids of the orders to print, oldest first. */
const slice = createSlice({
  name: 'printerQueue',
  initialState,
  reducers: {
    printMenu(queue, {payload}: PayloadAction<string | number | undefined>) {
      const orderId = Number.parseInt(String(payload), 10);
      if (orderId) queue.push(orderId);
    },
    removeQueue(queue) {
      queue.shift();
    },
  },
});

export const eventPrinterQueue = slice.actions;
export default slice.reducer;

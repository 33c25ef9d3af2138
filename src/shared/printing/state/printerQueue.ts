import {createSlice, type PayloadAction} from '@reduxjs/toolkit';

const initialState: number[] = [];

/** Ids of cloud kitchens' orders that wait for their ticket, oldest first. */
const slice = createSlice({
  name: 'printerQueue',
  initialState,
  reducers: {
    /** Adds an order. */
    printMenu(queue, {payload}: PayloadAction<string | number | undefined>) {
      const orderId = Number.parseInt(String(payload), 10);
      if (orderId) queue.push(orderId);
    },
    /** Removes the order with this id, by default the first one. */
    removeQueue(queue, {payload}: PayloadAction<number | undefined>) {
      const position = payload ? queue.indexOf(payload) : 0;
      if (position >= 0) queue.splice(position, 1);
    },
  },
});

export const eventPrinterQueue = slice.actions;
export default slice.reducer;

/*
 * Keeps three flags in the store: whether a print is running, and whether each of two kinds of
 * printer is present. The reducers only record what other code dispatches; they contact no
 * printer.
 */
import {createSlice, type PayloadAction} from '@reduxjs/toolkit';

import {fieldSetters} from '@/store/fieldSetters';

type State = {
  isPrinting: boolean;
  /** A Star printer on USB. */
  starPrinter: {isConnect: boolean};
  /** Built into the terminal. */
  sunmiPrinter: {hasPrinter: boolean};
};

const initialState: State = {isPrinting: false, starPrinter: {isConnect: false}, sunmiPrinter: {hasPrinter: false}};

const slice = createSlice({
  name: 'printer',
  initialState,
  reducers: {
    setPrintingStatus: fieldSetters<State>().set('isPrinting'),
    /** Whether a Star printer is connected. */
    setPortStarPrinter({starPrinter}, {payload}: PayloadAction<boolean>) {
      // Assign the property: giving `starPrinter` itself a new value would change only the local
      // variable, not Immer's draft.
      starPrinter.isConnect = payload;
    },
    setSunmiPrinterState({sunmiPrinter}, {payload}: PayloadAction<boolean>) {
      sunmiPrinter.hasPrinter = payload;
    },
  },
});

export const eventPrinter = slice.actions;
export default slice.reducer;

import {createSlice, type PayloadAction} from '@reduxjs/toolkit';

import type {GetSalesByPaymentMethodQuery} from '@/services/graphql/types.generated';
import {fieldSetters} from '@/store/fieldSetters';
import type {ResponsePart} from '@/store/responsePart';

export type SalesByPaymentMethod = ResponsePart<
  GetSalesByPaymentMethodQuery,
  ['my', 'getSalesByPaymentMethod', 'data']
>;

type State = {
  isFetching: boolean;
  /** The shop whose sales are loaded, or loading. */
  publicId?: string;
  /** When the day of these sales began. */
  startTime?: number;
  value?: SalesByPaymentMethod;
};

const initialState: State = {isFetching: false};
const {set} = fieldSetters<State>();

const slice = createSlice({
  name: 'todaySales',
  initialState,
  reducers: {
    /** Sets whose sales load. Clears the sales of other shops and days. */
    setShopAndDay: (state, {payload}: PayloadAction<{publicId: string; startTime: number}>) =>
      state.publicId === payload.publicId && state.startTime === payload.startTime
        ? state
        : {...initialState, ...payload},
    setTodaySalesValue: set('value'),
    setTodaySalesFetching: set('isFetching'),
  },
});

export const eventTodaySales = slice.actions;
export default slice.reducer;

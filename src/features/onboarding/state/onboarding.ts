import {createSlice, type PayloadAction} from '@reduxjs/toolkit';

import type {FirstItem} from '../screens/OnboardingAddMenu/firstItem';

/** The first menu item of a shop, as the form has sent it last. */
export type SentItem = {
  item: FirstItem;
  /** The item's id on the server. */
  id?: string;
  /** The name in a request without a response: the server may have created the item. */
  sentAs?: string;
  isSaved: boolean;
};

type State = {
  value: {
    /** One flag for each part of the progress bar: true for the steps that are reached. */
    step: boolean[];
    /** By shop id. Fills the form when the user comes back. */
    firstItems: {[restaurantId: number]: SentItem};
  };
};

const initialState: State = {value: {step: [], firstItems: {}}};

const slice = createSlice({
  name: 'onboarding',
  initialState,
  reducers: {
    setStep({value}, {payload}: PayloadAction<boolean[] | null | undefined>) {
      if (payload) value.step = payload;
    },
    setFirstItem({value}, {payload}: PayloadAction<SentItem & {restaurantId: number}>) {
      const {restaurantId, ...sent} = payload;
      value.firstItems[restaurantId] = sent;
    },
  },
});

export const eventOnboarding = slice.actions;
export default slice.reducer;

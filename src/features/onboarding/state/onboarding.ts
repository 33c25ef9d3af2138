import {createSlice, type PayloadAction} from '@reduxjs/toolkit';

import type {FirstItem} from '../screens/OnboardingAddMenu/firstItem';

/** The first item of a shop's menu, as its form last sent it. */
export type SentItem = {
  item: FirstItem;
  /** As the server knows it. */
  id?: string;
  /** The name under which it went out, while nobody knows whether it arrived. */
  sentAs?: string;
  isSaved: boolean;
};

type State = {
  value: {
    /** One flag for each step of the progress bar: true for those reached. */
    step: boolean[];
    /** By the shop's id. Whoever goes back and returns finds it again. */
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

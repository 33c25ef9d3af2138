import {createSlice, type PayloadAction} from '@reduxjs/toolkit';

import type {FirstItem} from '../screens/OnboardingAddMenu/firstItem';

/** The first menu item of a shop, as the form has sent it last. */
export type SentItem = {
  item: FirstItem;
  /** The item's id on the server. */
  id?: string;
  /**
   * Only set if the request to create the item got no response. The server may have created the item under this name,
   * so the next try looks for it.
   */
  unconfirmedName?: string;
  /** True if the server has `item` as it is here. */
  isSaved: boolean;
};

type State = {
  value: {
    /** The progress bar: one flag for each part, true if the part is lit. */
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

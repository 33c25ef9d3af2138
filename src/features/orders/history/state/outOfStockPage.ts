import {createSlice} from '@reduxjs/toolkit';

import {mergeFields} from '@/store/formFields';

/** The ids of all that staff have ticked as sold out. */
export type SoldOutSelection = {
  /** Dishes. */
  selected: string[];
  /** Choices of dishes, such as a size. */
  choiceSelected: string[];
  promotionIdSelected: string[];
  promotionOptionSelected: {promotionId: string; choiceIds: string[]}[];
};

const initialState: SoldOutSelection = {
  selected: [],
  choiceSelected: [],
  promotionIdSelected: [],
  promotionOptionSelected: [],
};

const slice = createSlice({
  name: 'outOfStockPage',
  initialState,
  reducers: {setOutOfStockPage: mergeFields<SoldOutSelection>(), resetOutOfStockPage: () => initialState},
});

export const actionsOutOfStockPage = slice.actions;
export default slice.reducer;

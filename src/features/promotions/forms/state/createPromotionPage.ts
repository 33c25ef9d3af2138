import {createSlice} from '@reduxjs/toolkit';

import {mergeFields} from '@/store/pageForm';

export type CreatePromotionPage = {
  type?: 'SelfMenuPromotion' | 'ComboPromotion' | 'MinimumPurchasePromotion' | 'ROAMLY';
};

const initialState: CreatePromotionPage = {};

const slice = createSlice({
  name: 'createPromotionPage',
  initialState,
  reducers: {setCreatePromotionPage: mergeFields<CreatePromotionPage>(), resetCreatePromotionPage: () => initialState},
});

export const actionsCreatePromotionPage = slice.actions;
export default slice.reducer;

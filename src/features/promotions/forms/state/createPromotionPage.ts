/*
 * Stores which kind of promotion is being created, so that both `SelfMenuPromotionForm` pages can
 * choose between a combo and a plain discount.
 */
import {createSlice} from '@reduxjs/toolkit';

import type {PromotionCreateType} from '@/shared/promotions/kinds';
import {mergeFields} from '@/store/formFields';

/** `type`: the kind of promotion to create. */
export type CreatePromotionPage = {type?: PromotionCreateType};

/**
 * Empty, so `type` is undefined until it is set.
 */
const initialState: CreatePromotionPage = {};

const slice = createSlice({
  name: 'createPromotionPage',
  initialState,
  reducers: {setCreatePromotionPage: mergeFields<CreatePromotionPage>(), resetCreatePromotionPage: () => initialState},
});

export const actionsCreatePromotionPage = slice.actions;
export default slice.reducer;

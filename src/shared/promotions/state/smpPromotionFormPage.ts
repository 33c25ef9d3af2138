/*
 * Holds the entries of a discount form for a menu item, with a flag for each kind of input error.
 * Updates merge into the stored fields, and a reset replaces them all with fresh defaults.
 */
import {createSlice} from '@reduxjs/toolkit';

import type {TGenSelfMenuPromotionDiscountType} from '@/services/graphql/enums';

import type {MenuItem} from '@/shared/menu/menuRecords';
import {type Field, mergeFields} from '@/store/formFields';

export type SmpPromotionFormPage = {
  discountType: TGenSelfMenuPromotionDiscountType;
  /** The typed text. */
  discount: string;
  startDate: Date;
  /**
   * Absent in a fresh form, which starts with `noExpired` switched on.
   */
  endDate?: Date;
  /** Whether the discount has no end date. */
  noExpired: Field<boolean>;
  menu?: MenuItem;
  error: {
    errDiscount: boolean;
    errNumber: boolean;
    errStartDate: boolean;
    errEndDate: boolean;
    errValidDate: boolean;
  };
};

// A function, since `startDate` has to be the time of the reset.
const freshForm = (): SmpPromotionFormPage => ({
  discountType: 'AMOUNT',
  discount: '10',
  startDate: new Date(),
  noExpired: {value: true},
  error: {errDiscount: false, errNumber: false, errStartDate: false, errEndDate: false, errValidDate: false},
});

/**
 * The initial state is built once, when this module loads. Until a reset or an update, `startDate`
 * stays at that moment.
 */
const slice = createSlice({
  name: 'smpPromotionForm1',
  initialState: freshForm(),
  reducers: {setSmpPromotionForm1: mergeFields<SmpPromotionFormPage>(), resetSmpPromotionForm1: freshForm},
});

export const actionsSmpPromotionForm1 = slice.actions;
export default slice.reducer;

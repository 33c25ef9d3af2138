import {createSlice} from '@reduxjs/toolkit';

import {DEFAULT_ALL_WEEK} from '@/base/constants/dates';
import type {OrderDiscountType} from '@/shared/promotions/kinds';

import {type Field, mergeFields} from '@/store/formFields';

export const DEFAULT_PROMOTION_TIME = {START: '00:00:00', END: '23:59:59'} as const;

/** The form of an order discount, without its limits: these are in `EnablePromotionManagePage`. */
export type MinimumPurchasePromotionPage = {
  /** The minimum amount of an order that gets the discount. */
  minimumAmount: Field<string | undefined>;
  discountType: OrderDiscountType;
  discount: Field<string>;
  /** True if a percentage is limited to `maximumDiscount` baht. */
  isMaximumDiscount: boolean;
  maximumDiscount: Field<string>;
  /** In milliseconds. */
  startDate: Field<number>;
  endDate: Field<number | undefined>;
  /** True if the discount has no end. */
  noExpired: Field<boolean>;
  /** True while the part of the form for weekdays and hours is open. */
  isAdvanceSetting: boolean;
  /** The weekdays that staff have chosen. 0 is Sunday. */
  daysOfWeek: number[];
  /** The weekdays in the chosen period. If they are fewer than seven, the discount applies on all of them. */
  availableDayOfWeek: number[];
  timePeriods: {begin: string; end: string};
  // Unused:
  validDate: boolean;
  expiredDate: boolean;
  disableDaySetting: boolean;
};

// A function, since `startDate` has to be the time of the reset.
export const freshForm = (): MinimumPurchasePromotionPage => ({
  minimumAmount: {value: undefined},
  discountType: 'FIXED_DISCOUNT',
  discount: {value: ''},
  isMaximumDiscount: false,
  maximumDiscount: {value: ''},
  startDate: {value: Date.now()},
  endDate: {value: undefined},
  noExpired: {value: true},
  validDate: true,
  expiredDate: false,
  isAdvanceSetting: false,
  daysOfWeek: [...DEFAULT_ALL_WEEK],
  availableDayOfWeek: [...DEFAULT_ALL_WEEK],
  disableDaySetting: false,
  timePeriods: {begin: DEFAULT_PROMOTION_TIME.START, end: DEFAULT_PROMOTION_TIME.END},
});

const slice = createSlice({
  name: 'minimumPurchasePromotionPage',
  initialState: freshForm(),
  reducers: {
    setMinimumPurchasePromotion: mergeFields<MinimumPurchasePromotionPage>(),
    resetMinimumPurchasePromotion: freshForm,
  },
});

export const eventMinimumPurchasePromotionPage = slice.actions;
export default slice.reducer;

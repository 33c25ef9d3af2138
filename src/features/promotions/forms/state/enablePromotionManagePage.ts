import {createSlice} from '@reduxjs/toolkit';

import {mergeFields} from '@/store/formFields';

/**
 * The limits (quotas) of a discount. `limit…` is true if there is a limit, and `amount…` is its typed number.
 * `err…` means that the number is missing, `errNum…` that it is invalid.
 */
export type EnablePromotionManagePage = {
  limitPromotion: boolean;
  amountPromotion: string;
  limitPerOrder: boolean;
  amountPerOrder: string;
  limitPerUser: boolean;
  amountPerUser: string;
  limitPerDay: boolean;
  amountPerDay: string;
  /** How often customers have used the discount. The total limit can't be lower. */
  usedQuota: number;
  active: boolean;
  error: {
    errPromotion?: boolean;
    errNumPromotion?: boolean;
    errPerDay?: boolean;
    errNumDay?: boolean;
    errPerOrder?: boolean;
    errNumOrder?: boolean;
    errPerUser?: boolean;
    errNumUser?: boolean;
  };
};

export const freshQuotas: EnablePromotionManagePage = {
  limitPromotion: false,
  amountPromotion: '',
  limitPerOrder: false,
  amountPerOrder: '',
  limitPerUser: false,
  amountPerUser: '',
  limitPerDay: false,
  amountPerDay: '',
  usedQuota: 0,
  active: true,
  error: {},
};

const slice = createSlice({
  name: 'enablePromotionManagePage',
  initialState: freshQuotas,
  reducers: {
    setEnablePromotionManagePage: mergeFields<EnablePromotionManagePage>(),
    resetEnablePromotionManagePage: () => freshQuotas,
  },
});

export const actionsEnablePromotionManagePage = slice.actions;
export default slice.reducer;

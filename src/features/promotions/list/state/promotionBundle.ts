import {createSlice, type PayloadAction} from '@reduxjs/toolkit';

import type {PromotionStatus} from '@/shared/promotions/kinds';
import {tabOf} from '@/shared/promotions/tabOf';
import {anotherShop} from '@/store/anotherShop';
import {endpointSuccess} from '@/store/endpointSuccess';

type CreateBundle = {in: {selfMenuPromotion: {startDate: number}}};

type State = {
  ui: {
    /** The tab of the bundle list that is shown. */
    status: PromotionStatus;
    /** Menu items of the bundles made since the list was opened. */
    newBundleIds: string[];
  };
};

const initialState: State = {ui: {status: 'ACTIVE', newBundleIds: []}};

const slice = createSlice({
  name: 'promotionBundle',
  initialState,
  reducers: {
    setBundlePromotionStatus({ui}, {payload}: PayloadAction<PromotionStatus>) {
      ui.status = payload;
    },
    reset: () => initialState,
  },
  extraReducers: builder => {
    builder.addCase(anotherShop, () => initialState);
    builder.addMatcher(
      endpointSuccess<CreateBundle, string>('createPromotionBundle', 'createPromotionBundleManually'),
      ({ui}, {payload, meta}) => {
        ui.status = tabOf(meta.arg.originalArgs.in.selfMenuPromotion.startDate);
        ui.newBundleIds.push(payload);
      },
    );
  },
});

export const eventPromotionBundle = slice.actions;
export default slice.reducer;

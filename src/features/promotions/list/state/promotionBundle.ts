/*
 * Remembers which tab of the bundle list is selected and which bundles are new. Screens set the
 * tab through the slice's actions, while a fulfilled creation request from either endpoint selects
 * the tab and records the new id by itself. A change of shop discards both values.
 */
import {createSlice, type PayloadAction} from '@reduxjs/toolkit';

import type {PromotionStatus} from '@/shared/promotions/kinds';
import {promotionTabOf} from '@/shared/promotions/promotionTabOf';
import {matchEndpointFulfilled} from '@/store/matchEndpointFulfilled';
import {shopChanged} from '@/store/shopChanged';

type CreateBundleRequest = {in: {selfMenuPromotion: {startDate: number}}};

type State = {
  ui: {
    /** The selected tab of the bundle list. */
    status: PromotionStatus;
    /** The menu item ids of the bundles created since the list was opened. */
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
    builder.addCase(shopChanged, () => initialState);
    builder.addMatcher(
      matchEndpointFulfilled<CreateBundleRequest, string>('createPromotionBundle', 'createPromotionBundleManually'),
      ({ui}, {payload, meta}) => {
        // The response is only the new id, so the start date that decides the tab comes from the
        // request's own arguments.
        ui.status = promotionTabOf(meta.arg.originalArgs.in.selfMenuPromotion.startDate);
        ui.newBundleIds.push(payload);
      },
    );
  },
});

export const eventPromotionBundle = slice.actions;
export default slice.reducer;

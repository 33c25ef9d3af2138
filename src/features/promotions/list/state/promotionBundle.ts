import {createSlice, type PayloadAction} from '@reduxjs/toolkit';
import dayjs from 'dayjs';

import type {PromotionStatus} from '@/shared/promotions/kinds';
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
        const {startDate} = meta.arg.originalArgs.in.selfMenuPromotion;
        ui.status = dayjs(startDate).isAfter(dayjs(), 'day') ? 'COMING_SOON' : 'ACTIVE';
        ui.newBundleIds.push(payload);
      },
    );
  },
});

export const eventPromotionBundle = slice.actions;
export default slice.reducer;

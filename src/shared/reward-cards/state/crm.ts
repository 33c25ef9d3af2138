import {createSlice, type PayloadAction} from '@reduxjs/toolkit';

import type {
  CrmCardFieldsFragment,
  CrmPointRedemptionCodeWithPhoneMutation,
  CrmSettingFieldsFragment,
} from '@/services/graphql/types.generated';
import type {ResponsePart} from '@/store/responsePart';
import {shopChanged} from '@/store/shopChanged';

export type CrmSetting = CrmSettingFieldsFragment;
export type Redemption = ResponsePart<CrmPointRedemptionCodeWithPhoneMutation, ['crmPointRedemptionCodeWithPhone']>;

type State = {
  value: {
    /** The shop's reward card. Absent if it isn't loaded, or not set up. */
    setting?: CrmSetting;
    point: {member?: CrmCardFieldsFragment; redeem?: Redemption};
    isFetching: boolean;
  };
};

const initialState: State = {value: {point: {}, isFetching: false}};

const slice = createSlice({
  name: 'crm',
  initialState,
  reducers: {
    /** Stores the shop's reward card. Without one, the old card stays. */
    setCrmSetting({value}, {payload}: PayloadAction<CrmSetting | null | undefined>) {
      if (payload) value.setting = payload;
    },
    /** Stores the card of a member. */
    findMember({value}, {payload}: PayloadAction<CrmCardFieldsFragment | undefined>) {
      value.point.member = payload;
    },
    setBurnPoint({value}, {payload}: PayloadAction<Redemption | undefined>) {
      value.point.redeem = payload;
    },
    setCRMFetching({value}, {payload}: PayloadAction<boolean>) {
      value.isFetching = payload;
    },
    /** Removes the shop's reward card. */
    refreshSetting({value}) {
      delete value.setting;
    },
  },
  extraReducers: builder => builder.addCase(shopChanged, () => initialState),
});

export const eventCrm = slice.actions;
export default slice.reducer;

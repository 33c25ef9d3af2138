import {createSlice} from '@reduxjs/toolkit';

import {type Field, mergeFields} from '@/store/pageForm';

export const VatType = {Inclusive: 'INCLUSIVE', Exclusive: 'EXCLUSIVE'} as const;
export type VatType = (typeof VatType)[keyof typeof VatType];

export const RoundingType = {
  Norounding: 'NO_ROUNDING',
  RoundingNearest: 'ROUND_NEAREST',
  RoundingUp: 'ROUND_UP',
  RoundingDown: 'ROUND_DOWN',
} as const;
export type RoundingType = (typeof RoundingType)[keyof typeof RoundingType];

export type VatAndServiceChargePage = {
  vatActive: boolean;
  vatType: VatType;
  serviceChargeActive: boolean;
  /** Percent, as typed. */
  serviceCharge: Field<string>;
  serviceChargeError: boolean;
  roundingType: RoundingType;
  visibleRoundingBottomSheet: boolean;
  visibleRoundingDescriptionModal: boolean;
  visibleServiceChargeDescriptionModal: boolean;
  isFetching: boolean;
};

const initialState: VatAndServiceChargePage = {
  vatActive: false,
  vatType: VatType.Inclusive,
  serviceChargeActive: false,
  serviceCharge: {value: '10'},
  serviceChargeError: false,
  roundingType: RoundingType.Norounding,
  visibleRoundingBottomSheet: false,
  visibleRoundingDescriptionModal: false,
  visibleServiceChargeDescriptionModal: false,
  isFetching: false,
};

const slice = createSlice({
  name: 'vatAndServiceChargePage',
  initialState,
  reducers: {
    setVatAndServiceChargePage: mergeFields<VatAndServiceChargePage>(),
    resetVatAndServiceChargePage: () => initialState,
  },
});

export const eventVatAndServiceChargePage = slice.actions;
export default slice.reducer;

import {createSlice} from '@reduxjs/toolkit';

import {NO_ROUNDING} from '@/shared/finance/rounding';
import {VatType} from '@/shared/orders/orderKinds';
import {type Field, mergeFields} from '@/store/pageForm';

export type VatAndServiceChargePage = {
  vatActive: boolean;
  /** One of `VatType`. */
  vatType: string;
  serviceChargeActive: boolean;
  /** Percent, as typed. */
  serviceCharge: Field<string>;
  /** One of `roundingModes`, or one that only the server knows. */
  roundingType: string;
  visibleRoundingBottomSheet: boolean;
  visibleRoundingDescriptionModal: boolean;
  visibleServiceChargeDescriptionModal: boolean;
  isFetching: boolean;
};

/** Of a shop that never had a setting. */
export const emptyPage: VatAndServiceChargePage = {
  vatActive: false,
  vatType: VatType.INCLUSIVE,
  serviceChargeActive: false,
  serviceCharge: {value: '10'},
  roundingType: NO_ROUNDING,
  visibleRoundingBottomSheet: false,
  visibleRoundingDescriptionModal: false,
  visibleServiceChargeDescriptionModal: false,
  isFetching: false,
};

const slice = createSlice({
  name: 'vatAndServiceChargePage',
  initialState: emptyPage,
  reducers: {
    setVatAndServiceChargePage: mergeFields<VatAndServiceChargePage>(),
    resetVatAndServiceChargePage: () => emptyPage,
  },
});

export const eventVatAndServiceChargePage = slice.actions;
export default slice.reducer;

import {createSlice} from '@reduxjs/toolkit';

import {NO_ROUNDING} from '@/shared/finance/rounding';
import {VatType} from '@/shared/orders/orderKinds';
import {type Field, mergeFields} from '@/store/formFields';

export type VatAndServiceChargePage = {
  vatActive: boolean;
  /** One of `VatType`. */
  vatType: string;
  serviceChargeActive: boolean;
  /** In per cent, as entered. */
  serviceCharge: Field<string>;
  /** One of `roundingModes`, or a mode that this version of the app doesn't know. */
  roundingType: string;
  visibleRoundingBottomSheet: boolean;
  visibleRoundingDescriptionModal: boolean;
  visibleServiceChargeDescriptionModal: boolean;
  /** True while the form saves. */
  isFetching: boolean;
};

/** The form of a shop without a saved setting. */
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

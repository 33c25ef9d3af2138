import {createSlice, type PayloadAction} from '@reduxjs/toolkit';

import type {
  GetAllEpaymentStatusQuery,
  GetGpContractVersionQuery,
  GpContractFieldFragment,
} from '@/services/graphql/types.generated';
import {anotherShop} from '@/store/anotherShop';
import type {AnswerPart} from '@/store/answerPart';
import {fieldSetters} from '@/store/fieldSetters';

type State = {
  isFetching: boolean;
  isGpContractVersionFetching: boolean;
  value: {
    gpContract?: GpContractFieldFragment | null;
    gpContractVersion?: AnswerPart<GetGpContractVersionQuery, ['my', 'gpContractVersion']>;
    /** The e-payment addendum. */
    gpContractStatus?: GpContractFieldFragment | null;
    /** All contracts of the business. */
    gpContractLists?: GpContractFieldFragment[] | null;
    checkAddendum: {shouldShowAddendum?: boolean};
  };
};

const initialState: State = {isFetching: false, isGpContractVersionFetching: false, value: {checkAddendum: {}}};
const {set} = fieldSetters<State>();

const slice = createSlice({
  name: 'ePayment',
  initialState,
  reducers: {
    setEpayment({value}, {payload}: PayloadAction<GetAllEpaymentStatusQuery['my'] | null | undefined>) {
      if (!payload) return;
      value.gpContract = payload.gpContract;
      value.gpContractStatus = payload.ePaymentAddendums;
      value.gpContractLists = payload.Contracts;
    },
    setCheckAddendum({value}, {payload}: PayloadAction<State['value']['checkAddendum'] | null | undefined>) {
      if (payload) value.checkAddendum = payload;
    },
    setGPContractVersion({value}, {payload}: PayloadAction<State['value']['gpContractVersion'] | null>) {
      if (payload) value.gpContractVersion = payload;
    },
    setEpaymentFetching: set('isFetching'),
    setGpContractVersionFetching: set('isGpContractVersionFetching'),
    resetEpayment({value}) {
      delete value.gpContract;
      delete value.gpContractStatus;
      delete value.gpContractLists;
    },
  },
  extraReducers: builder => builder.addCase(anotherShop, () => initialState),
});

export const eventEPayment = slice.actions;
export default slice.reducer;

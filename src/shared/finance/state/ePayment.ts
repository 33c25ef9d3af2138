import {createSlice, type PayloadAction} from '@reduxjs/toolkit';

import type {
  GetAllEpaymentStatusQuery,
  GetGpContractVersionQuery,
  GpContractFieldFragment,
} from '@/services/graphql/types.generated';
import {fieldSetters} from '@/store/fieldSetters';
import type {ResponsePart} from '@/store/responsePart';
import {shopChanged} from '@/store/shopChanged';

type State = {
  isFetching: boolean;
  isGpContractVersionFetching: boolean;
  /** When the page for accepting a new contract version failed to load. */
  contractPageFailedAt?: number;
  value: {
    /** The commission (GP) contract. `null`: none. */
    gpContract?: GpContractFieldFragment | null;
    gpContractVersion?: ResponsePart<GetGpContractVersionQuery, ['my', 'gpContractVersion']>;
    /** The addendum for electronic payment, and not a status. */
    gpContractStatus?: GpContractFieldFragment | null;
    /** All contracts of the shop. */
    gpContractLists?: GpContractFieldFragment[] | null;
    /** Whether to announce an addendum to the GP contract. Always false at present. */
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
      value.gpContract = payload.gpContract ?? null;
      value.gpContractStatus = payload.ePaymentAddendums;
      value.gpContractLists = payload.Contracts;
    },
    setCheckAddendum({value}, {payload}: PayloadAction<State['value']['checkAddendum'] | null | undefined>) {
      if (payload) value.checkAddendum = payload;
    },
    setGPContractVersion({value}, {payload}: PayloadAction<State['value']['gpContractVersion'] | null>) {
      if (payload) value.gpContractVersion = payload;
    },
    setContractPageFailedAt: set('contractPageFailedAt'),
    setEpaymentFetching: set('isFetching'),
    setGpContractVersionFetching: set('isGpContractVersionFetching'),
    resetEpayment({value}) {
      delete value.gpContract;
      delete value.gpContractStatus;
      delete value.gpContractLists;
    },
  },
  extraReducers: builder => builder.addCase(shopChanged, () => initialState),
});

export const eventEPayment = slice.actions;
export default slice.reducer;

/**
 * After the page for a new contract version has failed, the app doesn't open it again for 10 minutes. Users can open it
 * from the home at any time.
 */
const RETRY_AFTER_MS = 10 * 60_000;

export const mayOpenContractPage = ({ePayment: {contractPageFailedAt: failedAt}}: {ePayment: State}) =>
  failedAt === undefined || Date.now() - failedAt > RETRY_AFTER_MS;

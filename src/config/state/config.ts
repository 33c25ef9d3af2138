import {createSlice, type PayloadAction} from '@reduxjs/toolkit';

import {isRecord} from '@/base/shape';

import {CONFIG} from '../builtInConfig';

/** Any key may be missing in the gateway's configuration: use a default. */
export type OmxConfig = Partial<typeof CONFIG.omxConfig> & {
  /** Id of the category "pharmacy". */
  martPharmacyId?: number;
  /** Address of the form with which pharmacies request changes to a medicine. */
  martPharmacyMenuForm?: string;
  corvipayMerchantWebUrl?: string;
  roamlyDealUrl?: string;
  salesforceMessagingOrganizationId?: string;
  salesforceMessagingDeveloperName?: string;
  salesforceMessagingUrl?: string;
};

export type DpqConfig = Partial<typeof CONFIG.dpqConfig>;

type State = {value: {omxConfig: OmxConfig; dpqConfig: DpqConfig} | undefined; isFetching: boolean};

const initialState: State = {value: undefined, isFetching: false};

const slice = createSlice({
  name: 'config',
  initialState,
  reducers: {
    /** `payload`: from the gateway or the device. Anything but a record is ignored. */
    setConfig: (state, {payload}: PayloadAction<unknown>) => {
      if (!isRecord(payload)) return;
      const {omxConfig, dpqConfig} = payload;
      // Single missing keys aren't replaced.
      state.value = {
        omxConfig: isRecord(omxConfig) ? omxConfig : CONFIG.omxConfig,
        dpqConfig: isRecord(dpqConfig) ? dpqConfig : CONFIG.dpqConfig,
      };
    },
    isFetching: (state, {payload}: PayloadAction<boolean>) => {
      state.isFetching = payload;
    },
  },
});

export const eventConfig = slice.actions;
export default slice.reducer;

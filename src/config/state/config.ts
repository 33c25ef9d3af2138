import {createSlice, type PayloadAction} from '@reduxjs/toolkit';

import {isRecord} from '@/base/shape';

import {CONFIG} from '../builtInConfig';

/** Any key may be missing from what the gateway sends: readers bring their own defaults. */
export type OmxConfig = Partial<typeof CONFIG.omxConfig> & {
  /** The category of pharmacies. */
  martPharmacyId?: number;
  /** The form for the menus of pharmacies. */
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
    /** From the gateway or from the device, so it may hold anything. What is no configuration changes nothing. */
    setConfig: (state, {payload}: PayloadAction<unknown>) => {
      if (!isRecord(payload)) return;
      const {omxConfig, dpqConfig} = payload;
      // Each half is taken as it was sent, or whole from the built-in copy.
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

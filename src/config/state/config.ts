import {createSlice, type PayloadAction} from '@reduxjs/toolkit';
import {z} from 'zod';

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

const isRecord = (value: unknown) => typeof value === 'object' && value !== null && !Array.isArray(value);

/** Each half is taken as it was sent, or whole from the built-in copy. */
const Configuration = z.object({
  omxConfig: z.custom<OmxConfig>(isRecord).catch(CONFIG.omxConfig),
  dpqConfig: z.custom<DpqConfig>(isRecord).catch(CONFIG.dpqConfig),
});

export const isConfiguration = (value: unknown): boolean => Configuration.safeParse(value).success;

type State = {value: z.infer<typeof Configuration> | undefined; isFetching: boolean};

const initialState: State = {value: undefined, isFetching: false};

const slice = createSlice({
  name: 'config',
  initialState,
  reducers: {
    /** From the gateway or from the device, so it may hold anything. What is no configuration changes nothing. */
    setConfig: (state, {payload}: PayloadAction<unknown>) => {
      const configuration = Configuration.safeParse(payload);
      if (configuration.success) state.value = configuration.data;
    },
    isFetching: (state, {payload}: PayloadAction<boolean>) => {
      state.isFetching = payload;
    },
  },
});

export const eventConfig = slice.actions;
export default slice.reducer;

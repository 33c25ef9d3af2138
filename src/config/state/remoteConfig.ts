import {createSlice, type PayloadAction} from '@reduxjs/toolkit';

import {tryRead} from '@/base/shape';

import {isValidRemoteConfigKey, type RemoteKey, remoteConfigDefaults, remoteKeys} from '../remoteKeys/all';

function parse(text: string): unknown {
  try {
    return JSON.parse(text);
  } catch {
    return text;
  }
}

/** The key with the value that the text holds, or nothing when that hasn't the key's shape. */
function read(key: RemoteKey, text: string) {
  const value = tryRead<unknown>(remoteKeys[key].shape(), parse(text));
  return value === undefined ? {} : {[key]: value};
}

const slice = createSlice({
  name: 'remoteConfig',
  initialState: remoteConfigDefaults,
  reducers: {
    /** All values of the service. It starts from the defaults: a value that went bad falls back to its default. */
    setRemoteConfig: (_, {payload}: PayloadAction<Record<string, string>>) => {
      const values = {...remoteConfigDefaults};
      for (const [key, text] of Object.entries(payload)) {
        if (isValidRemoteConfigKey(key)) Object.assign(values, read(key, text));
      }
      return values;
    },
    /** One value, changed or taken back while the app runs. A bad one leaves the current value alone. */
    updateRemoteConfig: (state, {payload}: PayloadAction<{key: RemoteKey; remoteConfigValue?: string}>) => {
      const {key, remoteConfigValue: text} = payload;
      return {...state, ...(text === undefined ? {[key]: remoteConfigDefaults[key]} : read(key, text))};
    },
  },
});

export const eventRemoteConfig = slice.actions;
export default slice.reducer;

import {createSlice, type PayloadAction} from '@reduxjs/toolkit';

import {tryRead} from '@/base/shape';

import {isValidRemoteConfigKey, type RemoteKey, remoteConfigDefaults, remoteKeys} from '../remoteKeys/all';

/** Texts need no quotes, unless they would be valid JSON, such as 123. */
function parseIfJson(text: string): unknown {
  try {
    return JSON.parse(text);
  } catch {
    return text;
  }
}

/** Returns `{[key]: value}`, or `{}` if the value doesn't match its shape. */
function read(key: RemoteKey, text: string) {
  const value = tryRead<unknown>(remoteKeys[key].shape(), parseIfJson(text));
  return value === undefined ? {} : {[key]: value};
}

const slice = createSlice({
  name: 'remoteConfig',
  initialState: remoteConfigDefaults,
  reducers: {
    /** Replaces all settings. A missing or invalid one gets its default. */
    setRemoteConfig: (_, {payload}: PayloadAction<Record<string, string>>) => {
      const values = {...remoteConfigDefaults};
      for (const [key, text] of Object.entries(payload)) {
        if (isValidRemoteConfigKey(key)) Object.assign(values, read(key, text));
      }
      return values;
    },
    /** Changes one setting. Without a value it gets its default. An invalid value is ignored. */
    updateRemoteConfig: (state, {payload}: PayloadAction<{key: RemoteKey; remoteConfigValue?: string}>) => {
      const {key, remoteConfigValue: text} = payload;
      return {...state, ...(text === undefined ? {[key]: remoteConfigDefaults[key]} : read(key, text))};
    },
  },
});

export const eventRemoteConfig = slice.actions;
export default slice.reducer;

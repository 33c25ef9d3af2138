/*
 * Reads the battery state through Expo.
 */
import {BatteryState, getPowerStateAsync} from 'expo-battery';

import type {Power} from './types';

export const power: Power = {
  state: async () => {
    const {batteryState, ...state} = await getPowerStateAsync();
    // The numeric enum also maps back to names: 3 gives "FULL".
    return {...state, batteryState: BatteryState[batteryState]};
  },
};

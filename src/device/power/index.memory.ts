/*
 * Reports a full battery at each call, with fixed values.
 */
import type {Power} from './types';

export const power: Power = {
  state: async () => ({batteryLevel: 1, batteryState: 'FULL', lowPowerMode: false}),
};

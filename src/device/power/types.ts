/** The battery state as the device reports it, for the log that support reads. */
export type PowerState = {batteryLevel: number; batteryState: string; lowPowerMode: boolean};

export type Power = {state: () => Promise<PowerState>};

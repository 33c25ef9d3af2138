/** As the device reports it; for support to read. */
export type PowerState = {batteryLevel: number; batteryState: string; lowPowerMode: boolean};

export type Power = {state: () => Promise<PowerState>};

/** Has the device's own location services on: asks the user where they are off, and fails when the user refuses. */
export type EnableLocationServices = () => Promise<void>;

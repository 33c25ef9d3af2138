/** If the device's location services are off, asks the user to turn them on. Fails if the user refuses. */
export type EnableLocationServices = () => Promise<void>;

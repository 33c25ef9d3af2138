import type {EnableLocationServices} from './types';

/** Browsers ask by themselves when the app reads the position. */
export const enableLocationServices: EnableLocationServices = async () => {};

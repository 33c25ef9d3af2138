import type {EnableLocationServices} from './types';

/** A browser asks by itself, when the first place is looked up. */
export const enableLocationServices: EnableLocationServices = async () => {};

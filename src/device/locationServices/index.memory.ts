import type {EnableLocationServices} from './types';

/** Set `isRefused` to let the user keep the location services off. */
export const location = {isRefused: false};

export const enableLocationServices: EnableLocationServices = async () => {
  if (location.isRefused) throw new Error('The user keeps the location services off');
};

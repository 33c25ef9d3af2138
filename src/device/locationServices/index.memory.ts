import type {EnableLocationServices} from './types';

/** What the user answers. */
export const location = {isRefused: false};

export const enableLocationServices: EnableLocationServices = async () => {
  if (location.isRefused) throw new Error('The user keeps the location services off');
};

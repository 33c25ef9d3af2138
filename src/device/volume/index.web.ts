import type {Volume} from './types';

// A page can't read the volume. What it does know: nothing sounds before somebody has touched it.
const audible = () => (navigator.userActivation?.hasBeenActive === false ? 0 : 1);

export const volume: Volume = {
  read: async () => ({media: audible(), notification: audible()}),
  subscribe: () => () => {},
  ringerMode: async () => 'NORMAL',
  subscribeSilentSwitch: () => () => {},
};

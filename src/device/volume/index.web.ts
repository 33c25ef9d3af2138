import type {Volume, Volumes} from './types';

// A page can't read the volume, so this assumes the maximum. Before the user touches the page, the volume counts as 0,
// since browsers play no sound until then.
const full: Volumes = {media: 1, notification: 1};
const silent: Volumes = {media: 0, notification: 0};

export const volume: Volume = {
  read: async () => (navigator.userActivation?.hasBeenActive === false ? silent : full),
  subscribe: listener => {
    const touched = () => listener(full);
    document.addEventListener('pointerup', touched, {once: true});
    return () => document.removeEventListener('pointerup', touched);
  },
  turnUp: async () => {},
  openSettings: async () => {},
  ringerMode: async () => 'NORMAL',
  subscribeSilentSwitch: () => () => {},
};

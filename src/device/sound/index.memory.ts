import type {KeptBack, LoadSound, SoundFile} from './types';

/** What sounds now, and whether again and again. A test ends a sound that plays once by taking it out. */
export const sounding = new Map<SoundFile, {isRepeating: boolean}>();

/** Every start of a sound, oldest first. */
export const played: SoundFile[] = [];

let isKeptBack = false;
const listeners = new Set<() => void>();

export function keepBack(next: boolean) {
  isKeptBack = next;
  for (const listener of listeners) listener();
}

export const keptBack: KeptBack = {
  current: () => isKeptBack,
  subscribe: listener => {
    listeners.add(listener);
    return () => void listeners.delete(listener);
  },
};

export const loadSound: LoadSound = (file, onLoaded) => {
  onLoaded();
  return {
    play: isRepeating => {
      played.push(file);
      sounding.set(file, {isRepeating});
    },
    stop: () => void sounding.delete(file),
  };
};

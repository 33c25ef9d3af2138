import type {KeptBack, LoadSound, SoundFile} from './types';

/** What sounds now, and whether again and again. A test ends a sound that plays once by taking it out. */
export const sounding = new Map<SoundFile, {isRepeating: boolean}>();

/** Every start of a sound, oldest first. */
export const played: SoundFile[] = [];

export const keptBack: KeptBack = {current: () => false, subscribe: () => () => {}};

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

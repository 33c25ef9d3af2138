import type {LoadSound, SoundBlock, SoundFile} from './types';

/** The sounds that are playing. A sound that plays once stays here until the test deletes it. */
export const sounding = new Map<SoundFile, {isRepeating: boolean}>();

/** Every start of a sound, oldest first. */
export const played: SoundFile[] = [];

export const soundBlock: SoundBlock = {current: () => false, subscribe: () => () => {}};

export const loadSound: LoadSound = (file, onLoadEnd) => {
  onLoadEnd();
  return {
    play: isRepeating => {
      played.push(file);
      sounding.set(file, {isRepeating});
    },
    stop: () => void sounding.delete(file),
  };
};

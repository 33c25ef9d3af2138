import {Asset} from 'expo-asset';

import {soundFiles} from './files';
import type {LoadSound} from './types';

/** What the browser kept back, since nobody has touched the page yet. */
const blocked = new Set<() => void>();

function playBlocked() {
  for (const play of blocked) play();
}
for (const touch of ['pointerup', 'keydown']) document.addEventListener(touch, playBlocked);

export const loadSound: LoadSound = (file, onLoaded) => {
  const audio = new Audio(Asset.fromModule(soundFiles[file]).uri);
  audio.preload = 'auto';
  audio.addEventListener('canplaythrough', () => onLoaded(), {once: true});
  audio.addEventListener('error', () => onLoaded(new Error(audio.error?.message || 'The sound did not load')));

  const start = () => {
    audio.currentTime = 0;
    audio.play().then(
      () => blocked.delete(start),
      (error: unknown) => {
        // Rings at the first touch. A play that was stopped before it began ends here too, and stays stopped.
        if (error instanceof DOMException && error.name === 'NotAllowedError') blocked.add(start);
      },
    );
  };
  return {
    play: isRepeating => {
      audio.loop = isRepeating;
      start();
    },
    stop: () => {
      blocked.delete(start);
      audio.pause();
    },
  };
};

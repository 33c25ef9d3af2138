import {soundFiles} from './files';
import type {KeptBack, LoadSound} from './types';

/** What the browser kept back, since nobody has touched the page yet. */
const blocked = new Set<() => void>();

const listeners = new Set<() => void>();
let isKeptBack = false;

function setKeptBack(next: boolean) {
  isKeptBack = next;
  for (const listener of listeners) listener();
}

const isRefusal = (error: unknown) => error instanceof DOMException && error.name === 'NotAllowedError';

/** Browsers don't tell beforehand: a sample of silence finds out, before the first order does. */
const SILENCE = 'data:audio/wav;base64,UklGRiYAAABXQVZFZm10IBAAAAABAAEAQB8AAEAfAAABAAgAZGF0YQIAAACAgA==';

export const keptBack: KeptBack = {
  current: () => isKeptBack,
  subscribe: listener => {
    listeners.add(listener);
    new Audio(SILENCE).play().catch((error: unknown) => setKeptBack(isRefusal(error)));
    return () => void listeners.delete(listener);
  },
};

function playBlocked() {
  setKeptBack(false);
  for (const play of blocked) play();
}
for (const touch of ['pointerup', 'keydown']) document.addEventListener(touch, playBlocked);

/** Players cost a browser more than the rest of its start: they come behind the first screen, after this many milliseconds. */
const PAUSE = 2000;

/** Milliseconds until a sound that didn't load is tried again. */
const RETRY = 1000;

export const loadSound: LoadSound = (file, onLoaded) => {
  const audio = new Audio();
  audio.preload = 'none';
  audio.src = String(soundFiles[file]);
  // Whoever plays it sooner doesn't wait for this.
  setTimeout(() => {
    audio.preload = 'auto';
  }, PAUSE);
  audio.addEventListener('canplaythrough', () => onLoaded(), {once: true});
  audio.addEventListener('error', () => onLoaded(new Error(audio.error?.message || 'The sound did not load')));

  const start = () => {
    // A player never gets over a failure by itself.
    if (audio.error) audio.load();
    audio.currentTime = 0;
    audio.play().then(
      () => blocked.delete(start),
      (error: unknown) => {
        if (isRefusal(error)) {
          // Rings at the first touch.
          blocked.add(start);
          setKeptBack(true);
        } else {
          // A play that was stopped before it began ends here too, and stays stopped.
          setTimeout(() => {
            if (audio.error && !audio.paused) start();
          }, RETRY);
        }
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

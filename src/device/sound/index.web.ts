import {soundFiles} from './files';
import type {KeptBack, LoadSound} from './types';

/** What the browser keeps back until somebody touches the page. */
const blocked = new Set<HTMLAudioElement>();

/** Safari lets a player sound by itself only if a touch has loaded it. To other browsers any touch will do. */
const untouched = new Set<HTMLAudioElement>();

const listeners = new Set<() => void>();
let isKeptBack = false;

/** Milliseconds until a touch has become a click. Until then nothing may move, or it would press what lies beside. */
const CLICK = 300;

const tell = () =>
  setTimeout(() => {
    isKeptBack = blocked.size > 0;
    for (const listener of listeners) listener();
  }, CLICK);

/** Players cost a browser more than the rest of its start: each loads when it is asked to. */
function createPlayer(address: string) {
  const audio = new Audio();
  audio.preload = 'none';
  audio.src = address;
  untouched.add(audio);
  return audio;
}

function start(audio: HTMLAudioElement) {
  // A player never gets over a failure by itself.
  if (audio.error) audio.load();
  audio.currentTime = 0;
  audio.play().then(
    () => {
      if (blocked.delete(audio)) tell();
    },
    (error: unknown) => {
      // Sounds at the first touch.
      if (error instanceof DOMException && error.name === 'NotAllowedError') {
        blocked.add(audio);
        tell();
      }
    },
  );
}

/** Browsers don't tell beforehand: a sample of silence finds out, before the first order does. */
const silence = createPlayer('data:audio/wav;base64,UklGRiYAAABXQVZFZm10IBAAAAABAAEAQB8AAEAfAAABAAgAZGF0YQIAAACAgA==');

export const keptBack: KeptBack = {
  current: () => isKeptBack,
  subscribe: listener => {
    listeners.add(listener);
    start(silence);
    return () => void listeners.delete(listener);
  },
};

function onTouch() {
  // A swipe is no touch to Safari, nor the escape key to anybody.
  if (navigator.userActivation?.isActive === false) return;
  for (const audio of untouched) if (audio.paused) audio.load();
  untouched.clear();
  for (const audio of blocked) start(audio);
}
for (const touch of ['touchend', 'click', 'keydown']) document.addEventListener(touch, onTouch, true);

/** Sounds load behind the first screen, after this many milliseconds. */
const PAUSE = 2000;

/** Milliseconds until a sound that should be heard, and isn't, is tried again. */
const RETRY = 1000;

export const loadSound: LoadSound = (file, onLoaded) => {
  const audio = createPlayer(String(soundFiles[file]));
  // Whoever plays it sooner doesn't wait for this.
  setTimeout(() => {
    audio.preload = 'auto';
  }, PAUSE);
  audio.addEventListener('canplaythrough', () => onLoaded(), {once: true});
  audio.addEventListener('error', () => onLoaded(new Error(audio.error?.message || 'The sound did not load')));

  const retry = () =>
    setTimeout(() => {
      if (audio.paused ? audio.loop : audio.error) start(audio);
    }, RETRY);
  audio.addEventListener('error', retry);
  // A telephone call or a loudspeaker that goes ends it, though nobody has come yet.
  audio.addEventListener('pause', retry);

  return {
    play: isRepeating => {
      audio.loop = isRepeating;
      start(audio);
    },
    stop: () => {
      audio.loop = false;
      audio.pause();
      if (blocked.delete(audio)) tell();
    },
  };
};

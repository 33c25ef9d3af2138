import {soundFiles} from './files';
import type {LoadSound, SoundBlock} from './types';

// Browsers may refuse to play sounds until the user has touched the page, by finger, mouse or keyboard. Safari is
// stricter: it only plays sounds that were loaded during a touch.

/** Players that should sound, but that the browser has refused to play. */
const blocked = new Set<HTMLAudioElement>();

/** Players that were not loaded during a touch yet: Safari would refuse them. */
const notLoadedByTouch = new Set<HTMLAudioElement>();

const listeners = new Set<() => void>();
/** While this is true, a bar asks staff to touch the page. */
let isBlocked = false;

/** Milliseconds from a touch to its click. If the bar disappeared in between, the click would hit another button. */
const CLICK_DELAY = 300;

const updateIsBlockedLater = () =>
  setTimeout(() => {
    isBlocked = blocked.size > 0;
    for (const listener of listeners) listener();
  }, CLICK_DELAY);

/** Creates a player without loading its file, since loading all sounds would slow down the page's start. */
function createPlayer(address: string) {
  const audio = new Audio();
  audio.preload = 'none';
  audio.src = address;
  notLoadedByTouch.add(audio);
  return audio;
}

function start(audio: HTMLAudioElement) {
  // A player never recovers from a failure by itself.
  if (audio.error) audio.load();
  audio.currentTime = 0;
  audio.play().then(
    () => {
      if (blocked.delete(audio)) updateIsBlockedLater();
    },
    (error: unknown) => {
      if (error instanceof DOMException && error.name === 'NotAllowedError') {
        blocked.add(audio);
        updateIsBlockedLater();
      }
    },
  );
}

/** Browsers don't say whether they block sounds. Playing this silence shows it before the first order comes. */
const silence = createPlayer('data:audio/wav;base64,UklGRiYAAABXQVZFZm10IBAAAAABAAEAQB8AAEAfAAABAAgAZGF0YQIAAACAgA==');

export const soundBlock: SoundBlock = {
  current: () => isBlocked,
  subscribe: listener => {
    listeners.add(listener);
    start(silence);
    return () => void listeners.delete(listener);
  },
};

function onTouch() {
  // Some events don't unblock sounds: the Escape key in all browsers, and swipes in Safari.
  if (navigator.userActivation?.isActive === false) return;
  for (const audio of notLoadedByTouch) if (audio.paused) audio.load();
  notLoadedByTouch.clear();
  for (const audio of blocked) start(audio);
}
for (const touch of ['touchend', 'click', 'keydown']) document.addEventListener(touch, onTouch, true);

/** Milliseconds before the browser loads a sound's file, so that the file doesn't slow down the first screen. */
const LOAD_DELAY = 2000;

/** Milliseconds before a sound starts again if the system has paused it, or if its file didn't load. */
const RETRY_DELAY = 1000;

export const loadSound: LoadSound = (file, onLoadEnd) => {
  const audio = createPlayer(String(soundFiles[file]));
  // If `play` is called earlier, the browser loads the file at once.
  setTimeout(() => {
    audio.preload = 'auto';
  }, LOAD_DELAY);
  audio.addEventListener('canplaythrough', () => onLoadEnd(), {once: true});
  audio.addEventListener('error', () => onLoadEnd(new Error(audio.error?.message || 'The sound did not load')));

  const retryLater = () =>
    setTimeout(() => {
      // `stop` also ends the loop. So if a paused player still loops, the system has paused it.
      const isRepeatedSoundPaused = audio.paused && audio.loop;
      // `stop` pauses the player, a failure doesn't.
      const hasFailedToPlay = !audio.paused && Boolean(audio.error);
      if (isRepeatedSoundPaused || hasFailedToPlay) start(audio);
    }, RETRY_DELAY);
  audio.addEventListener('error', retryLater);
  // A phone call, or an external speaker that is disconnected, pauses the sound.
  audio.addEventListener('pause', retryLater);

  return {
    play: isRepeating => {
      audio.loop = isRepeating;
      start(audio);
    },
    stop: () => {
      audio.loop = false;
      audio.pause();
      if (blocked.delete(audio)) updateIsBlockedLater();
    },
  };
};

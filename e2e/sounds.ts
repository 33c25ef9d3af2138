import type {Page} from 'playwright-core';

declare global {
  interface Window {
    sounds: HTMLAudioElement[];
  }
}

/** Collects the page's audio elements in `window.sounds`, since they aren't part of the document. */
export function collectSounds() {
  const PageAudio = window.Audio;
  window.sounds = [];
  window.Audio = class extends PageAudio {
    constructor(address?: string) {
      super(address);
      window.sounds.push(this);
    }
  };
}

/** Makes the browser as strict as Safari: an element only plays if a touch has played or loaded it before. */
export function soundAsInSafari() {
  const touched = new WeakSet<HTMLMediaElement>();
  const {play, load} = HTMLMediaElement.prototype;
  const noteTouch = (player: HTMLMediaElement) => {
    if (['click', 'touchend', 'keydown'].includes(window.event?.type ?? '')) touched.add(player);
  };
  HTMLMediaElement.prototype.load = function () {
    noteTouch(this);
    load.call(this);
  };
  HTMLMediaElement.prototype.play = async function () {
    noteTouch(this);
    if (!touched.has(this)) throw new DOMException('Nobody has touched it', 'NotAllowedError');
    return play.call(this);
  };
}

/** Waits until exactly these sounds play, such as "order, again and again". "": silence. */
export const hear = (page: Page, expectedSounds: string) =>
  page.waitForFunction(expected => {
    const playing = window.sounds.filter(({paused, error}) => !paused && !error);
    const names = playing.map(
      ({src, loop}) => `${src.split('/').at(-1)?.split('.')[0]}${loop ? ', again and again' : ''}`,
    );
    return names.join(' and ') === expected;
  }, expectedSounds);

import type {Page} from 'playwright-core';

declare global {
  interface Window {
    sounds: HTMLAudioElement[];
  }
}

/** Keeps the sounds of a page at hand, which are in no document. */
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

/** Waits until this sounds and nothing else: "order, again and again", or "". */
export const hear = (page: Page, wanted: string) =>
  page.waitForFunction(expected => {
    const playing = window.sounds.filter(({paused, error}) => !paused && !error);
    const names = playing.map(
      ({src, loop}) => `${src.split('/').at(-1)?.split('.')[0]}${loop ? ', again and again' : ''}`,
    );
    return names.join(' and ') === expected;
  }, wanted);

import type {ScreenReader} from './types';

// A region that comes together with its first text isn't read: this one is there from the start.
const region = document.createElement('div');
region.setAttribute('role', 'log');
region.setAttribute('aria-live', 'assertive');
region.style.cssText = 'position: absolute; width: 1px; height: 1px; overflow: hidden; clip-path: inset(50%)';
document.body.append(region);

/** Long enough for every reader to notice it. */
const LIFETIME = 10_000;

export const screenReader: ScreenReader = {
  say(text) {
    // One of its own for each text: the same one twice is read twice.
    const paragraph = document.createElement('p');
    paragraph.textContent = text;
    region.append(paragraph);
    setTimeout(() => paragraph.remove(), LIFETIME);
  },
};

import type {ScreenReader} from './types';

// Screen readers ignore the first text of a new region, so this region exists from the start.
const region = document.createElement('div');
region.setAttribute('role', 'log');
region.setAttribute('aria-live', 'assertive');
region.style.cssText = 'position: absolute; width: 1px; height: 1px; overflow: hidden; clip-path: inset(50%)';
document.body.append(region);

/** Milliseconds until a text is removed: long enough for every screen reader to notice it. */
const LIFETIME = 10_000;

export const screenReader: ScreenReader = {
  say(text) {
    // Each text gets a new element. Otherwise a repeated text would be read only once.
    const paragraph = document.createElement('p');
    paragraph.textContent = text;
    region.append(paragraph);
    setTimeout(() => paragraph.remove(), LIFETIME);
  },
};

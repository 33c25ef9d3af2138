import {keepAllCarets} from './caret.web';
import {Orange} from './tokens';

export {isTextField} from './caret.web';

// Adds behaviour of presses, focus and keys that react-native-web lacks.

keepAllCarets();

// For the role "button", react-native-web draws a <button>. Those can't be nested, but our rows contain pressable
// icons.
export const defaultRole = undefined;

/** Roles for which react-native-web doesn't handle the space key. */
const pressedBySpace = new Set(['checkbox', 'radio', 'switch', 'tab']);

function pressByKey(element: HTMLElement, isPressKey: (key: string) => boolean) {
  element.onkeydown = event => {
    if (event.target !== element || !isPressKey(event.key)) return;
    event.preventDefault();
    element.click();
  };
}

/** Adds the role "button" if there is none, and the space key where react-native-web lacks it. */
export function addRoleAndKeys(pressable: unknown) {
  if (!(pressable instanceof HTMLElement)) return;
  if (!pressable.hasAttribute('role')) pressable.setAttribute('role', 'button');
  pressByKey(pressable, key => key === ' ' && pressedBySpace.has(pressable.getAttribute('role') ?? ''));
}

/** Lets Enter press a text, and the space key, too, unless the text is a link. */
export function addKeysToText(text: unknown) {
  if (text instanceof HTMLElement)
    pressByKey(text, key => key === 'Enter' || (key === ' ' && text.getAttribute('role') !== 'link'));
}

const rules = document.createElement('style');
rules.textContent = `
  /* react-native-web ignores hitSlop. This layer behind the content extends small pressables to 44 pixels. */
  [data-hit-slop]::before {
    content: ''; position: absolute; z-index: -1; inset: min(0px, (100% - 44px) / 2);
  }
  /* The same for the input that takes the presses of a switch. */
  input[role="switch"] {
    top: min(0px, (100% - 44px) / 2); left: min(0px, (100% - 44px) / 2);
    width: max(100%, 44px); height: max(100%, 44px);
  }
  /* Keyboard users have to see which field has the focus. */
  [data-field]:focus-within { outline: 2px solid ${Orange[600]}; outline-offset: -1px; }
  /* Scrolling areas take the focus too, for the arrow keys. In an opening sheet the outline would cross the text. */
  div:not([tabindex]):focus-visible { outline: none; }
`;
document.head.append(rules);

/** Makes a small pressable also take the presses around it, as `hitSlop` does on phones. */
export function enlargePressArea(pressable: unknown) {
  if (pressable instanceof HTMLElement) pressable.dataset.hitSlop = '';
}

/** Lets a button be pressed without taking the focus from the text field that it belongs to. */
export function preventFocusOnPress(pressable: unknown) {
  if (pressable instanceof HTMLElement) pressable.onmousedown = event => event.preventDefault();
}

/** For the box around a text field: a press beside the text focuses the field. */
export function focusFieldOnPress(box: unknown) {
  if (!(box instanceof HTMLElement)) return;
  box.dataset.field = '';
  box.onmousedown = event => {
    if (event.target !== box) return;
    event.preventDefault();
    box.querySelector<HTMLElement>('input, textarea')?.focus();
  };
}

/** Ignores the click that browsers send after a drag with the mouse. */
export function ignoreNextClick() {
  const listening = new AbortController();
  window.addEventListener('click', event => event.stopPropagation(), {capture: true, signal: listening.signal});
  setTimeout(() => listening.abort());
}

/** Calls `turn` when a mouse is dragged sideways over the view. Browsers scroll only by finger and wheel. */
export function addMouseSwipe(view: unknown, turn: (by: 1 | -1) => unknown) {
  if (!(view instanceof HTMLElement)) return;
  view.onpointerdown = ({pointerType, clientX: start}) => {
    if (pointerType !== 'mouse') return;
    const end = ({clientX}: PointerEvent) => {
      if (Math.abs(clientX - start) < 40) return;
      turn(clientX < start ? 1 : -1);
      ignoreNextClick();
    };
    window.addEventListener('pointerup', end, {once: true});
  };
}

/** Makes the Tab key skip the buttons inside, such as those in the copy of a page. */
export function removeFromTabOrder(view: unknown) {
  if (!(view instanceof HTMLElement)) return;
  for (const element of view.querySelectorAll<HTMLElement>('[tabindex="0"]')) element.tabIndex = -1;
}

/** Spread over the view around a switch, so that a press on the switch doesn't press the row, too. */
export const stopClickPropagation = {onClick: (event: Event) => event.stopPropagation()};

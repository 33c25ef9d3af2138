import {Orange} from './tokens';

// What react-native-web lacks for presses, focus and keys.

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

/** The element on which a finger or mouse button has just come down. Undefined once that event is over. */
let pressTarget: unknown;
window.addEventListener(
  'mousedown',
  ({target}) => {
    pressTarget = target;
    setTimeout(() => {
      pressTarget = undefined;
    });
  },
  {capture: true},
);

/**
 * Keeps the caret in place when the app changes the text of a field, such as "฿45" to "45" on focus. Browsers would
 * move it to the end. After a focus by Tab or by script, all text is selected instead.
 */
function keepCaret({target: field, type}: Event) {
  if (!isTextField(field) || field.selectionEnd === null) return;
  const {value, selectionEnd} = field;
  const isPressed = pressTarget instanceof Node && pressTarget.contains(field);
  const isFocusedWithoutPress = type === 'focusin' && !isPressed;
  const placeCaret = () => {
    const hasAppChangedText = field.value !== value;
    if (!hasAppChangedText || document.activeElement !== field) return;
    if (isFocusedWithoutPress) {
      field.setSelectionRange(0, field.value.length);
      return;
    }
    // The distance from the end stays the same, as on phones.
    const caret = Math.max(0, field.value.length - (value.length - selectionEnd));
    field.setSelectionRange(caret, caret);
  };
  // The app changes the text while the event bubbles up to the window, or in a microtask right after.
  window.addEventListener(type, () => queueMicrotask(placeCaret), {once: true});
}
window.addEventListener('input', keepCaret, {capture: true});
window.addEventListener('focusin', keepCaret, {capture: true});

/** True for text fields. A press on a field also reaches the views around it, which have to ignore that. */
export const isTextField = (target: unknown): target is HTMLInputElement | HTMLTextAreaElement =>
  target instanceof HTMLInputElement || target instanceof HTMLTextAreaElement;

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

/** A press on a button. `at`: when the press began, by `performance.now()`. `meaning`: what the button did then. */
export type Press = {x: number; y: number; at: number; testID?: string; meaning?: unknown};

/** Returns when the press began. A busy browser calls the handler later. */
export const getPressTime = ({timestamp = performance.now()}: {timestamp?: number}) => timestamp;

/** For `time` milliseconds, passes presses on to the element behind. Returns true if that is possible. */
export function passPressesBehind(pressable: unknown, time: number): boolean {
  if (!(pressable instanceof HTMLElement)) return false;
  // The animation is a timer that costs nothing: its first frame applies during its delay.
  pressable.animate({pointerEvents: ['none', 'none']}, {delay: time, duration: 1, fill: 'backwards'});
  return true;
}

const getTestIdAt = ({x, y}: Press) =>
  document
    .elementsFromPoint(x, y)
    .find(element => element.matches('[tabindex]'))
    ?.getAttribute('data-testid');

/**
 * Blocks presses for `time` milliseconds after a dialog, notice or screen has closed. If the press `by` has closed it:
 * - Blocks only the area within `reach` pixels of that press.
 * - Blocks this area twice as long, unless the same button is there again.
 */
export function blockPresses(time: number, reach: number, by?: Press) {
  const cover = document.createElement('div');
  cover.style.cssText = 'position: fixed; inset: 0; z-index: 99999';
  if (by) cover.style.clipPath = `circle(${reach}px at ${by.x}px ${by.y}px)`;
  // A touch on the cover must not end in a click after the cover has gone.
  cover.ontouchstart = event => event.preventDefault();
  document.body.append(cover);

  const remove = () => cover.remove();
  const removeOrWaitAgain = () => {
    const isOtherButton = by && getTestIdAt(by) !== by.testID;
    if (isOtherButton) setTimeout(remove, time);
    else remove();
  };
  requestAnimationFrame(() => setTimeout(removeOrWaitAgain, time));
}

/** Makes the Tab key skip the buttons inside, such as those in the copy of a page. */
export function removeFromTabOrder(view: unknown) {
  if (!(view instanceof HTMLElement)) return;
  for (const element of view.querySelectorAll<HTMLElement>('[tabindex="0"]')) element.tabIndex = -1;
}

/** Spread over the view around a switch, so that a press on the switch doesn't press the row, too. */
export const stopClickPropagation = {onClick: (event: Event) => event.stopPropagation()};

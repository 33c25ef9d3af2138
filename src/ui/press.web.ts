import {Orange} from './tokens';

// react-native-web turns this role into a <button>, and buttons may not lie in each other as our rows and their icons do.
export const defaultRole = undefined;

const pressedBySpace = new Set(['checkbox', 'radio', 'switch', 'tab']);

function pressByKey(element: HTMLElement, isMeant: (key: string) => boolean) {
  element.onkeydown = event => {
    if (event.target !== element || !isMeant(event.key)) return;
    event.preventDefault();
    element.click();
  };
}

/** Gives a pressable the role and the space key that react-native-web leaves out. */
export function completeRole(pressable: unknown) {
  if (!(pressable instanceof HTMLElement)) return;
  if (!pressable.hasAttribute('role')) pressable.setAttribute('role', 'button');
  pressByKey(pressable, key => key === ' ' && pressedBySpace.has(pressable.getAttribute('role') ?? ''));
}

/** Gives a text that can be pressed all of its keys. */
export function completeText(text: unknown) {
  if (text instanceof HTMLElement)
    pressByKey(text, key => key === 'Enter' || (key === ' ' && text.getAttribute('role') !== 'link'));
}

const rules = document.createElement('style');
rules.textContent = `
  /* react-native-web knows no hitSlop. What lies behind a pressable's own content makes it as large as a fingertip. */
  [data-hit-slop]::before {
    content: ''; position: absolute; z-index: -1; inset: min(0px, (100% - 44px) / 2);
  }
  /* The same for what takes the presses of a switch. */
  input[role="switch"] {
    top: min(0px, (100% - 44px) / 2); left: min(0px, (100% - 44px) / 2);
    width: max(100%, 44px); height: max(100%, 44px);
  }
  /* Whoever comes by keyboard has to see where they are. */
  [data-field]:focus-within { outline: 2px solid ${Orange[600]}; outline-offset: -1px; }
  /* What scrolls takes the focus too, for the arrow keys. In a sheet that opens, its frame would go through the text. */
  div:not([tabindex]):focus-visible { outline: none; }
`;
document.head.append(rules);

/** Takes the presses around a small pressable too. */
export function takeNearPresses(pressable: unknown) {
  if (pressable instanceof HTMLElement) pressable.dataset.hitSlop = '';
}

/** Lets a button be pressed without taking the focus from the field that it belongs to. */
export function preventFocusOnPress(pressable: unknown) {
  if (pressable instanceof HTMLElement) pressable.onmousedown = event => event.preventDefault();
}

/** The box around a text field: a press beside the text is meant for the field, and it shows who has the focus. */
export function focusFieldOnPress(box: unknown) {
  if (!(box instanceof HTMLElement)) return;
  box.dataset.field = '';
  box.onmousedown = event => {
    if (event.target !== box) return;
    event.preventDefault();
    box.querySelector<HTMLElement>('input, textarea')?.focus();
  };
}

/** What a mouse or finger has just come down on. The field there gets the focus at once, with the caret in its place. */
let pressed: unknown;
window.addEventListener(
  'mousedown',
  ({target}) => {
    pressed = target;
    setTimeout(() => {
      pressed = undefined;
    });
  },
  {capture: true},
);

/**
 * Browsers move the caret to the end of a text that the app changes. Phones keep its distance from the end, and so does
 * this: an amount can be mended in its middle. Who comes into "฿45" by Tab, or fills it by script, has all selected.
 */
function keepCaret({target: field, type}: Event) {
  if (!isTextField(field) || field.selectionEnd === null) return;
  const {value, selectionEnd} = field;
  const isPlaced = type === 'input' || (pressed instanceof Node && pressed.contains(field));
  const settle = () => {
    if (field.value === value || document.activeElement !== field) return;
    const end = field.value.length;
    const caret = Math.max(0, end - (value.length - selectionEnd));
    field.setSelectionRange(isPlaced ? caret : 0, isPlaced ? caret : end);
  };
  // The app answers while the event passes its root, or right after.
  window.addEventListener(type, () => queueMicrotask(settle), {once: true});
}
window.addEventListener('input', keepCaret, {capture: true});
window.addEventListener('focusin', keepCaret, {capture: true});

/** A press on a text field reaches the views around it too: they must leave it alone. */
export const isTextField = (target: unknown): target is HTMLInputElement | HTMLTextAreaElement =>
  target instanceof HTMLInputElement || target instanceof HTMLTextAreaElement;

/** A mouse that lets go of what it has dragged presses nothing. */
export function dropPress() {
  const press = new AbortController();
  window.addEventListener('click', event => event.stopPropagation(), {capture: true, signal: press.signal});
  setTimeout(() => press.abort());
}

/** Browsers scroll by finger and wheel only. Let a mouse that is dragged sideways turn the page, and press nothing. */
export function swipesByMouse(view: unknown, turn: (by: 1 | -1) => unknown) {
  if (!(view instanceof HTMLElement)) return;
  view.onpointerdown = ({pointerType, clientX: start}) => {
    if (pointerType !== 'mouse') return;
    const end = ({clientX}: PointerEvent) => {
      if (Math.abs(clientX - start) < 40) return;
      turn(clientX < start ? 1 : -1);
      dropPress();
    };
    window.addEventListener('pointerup', end, {once: true});
  };
}

export type Press = {x: number; y: number; at: number; testID?: string; meaning?: unknown};

/** A busy browser tells of a press long after it. */
export const beganAt = ({timestamp = performance.now()}: {timestamp?: number}) => timestamp;

/** For so many milliseconds presses reach what lies behind: that is what the finger aimed at. */
export function letPressesThrough(pressable: unknown, time: number): boolean {
  if (!(pressable instanceof HTMLElement)) return false;
  // An animation that only waits for its begin lasts as long as the wait, and costs the browser no work.
  pressable.animate({pointerEvents: ['none', 'none']}, {delay: time, duration: 1, fill: 'backwards'});
  return true;
}

/**
 * Covers everything for so many milliseconds, or only what lies within reach of the press `by` which it was uncovered: that
 * twice as long, unless it is the same button. Whoever drives the browser, as tests do, waits for it.
 */
export function holdPresses(time: number, reach: number, by?: Press) {
  const cover = document.createElement('div');
  cover.style.cssText = 'position: fixed; inset: 0; z-index: 99999';
  if (by) cover.style.clipPath = `circle(${reach}px at ${by.x}px ${by.y}px)`;
  // The click of a touch that began here may come when this has gone.
  cover.ontouchstart = event => event.preventDefault();
  document.body.append(cover);

  const isSameButton = ({x, y, testID}: Press) =>
    document
      .elementsFromPoint(x, y)
      .find(element => element.matches('[tabindex]'))
      ?.getAttribute('data-testid') === testID;
  const wait = (isLast: boolean) =>
    setTimeout(() => (isLast || !by || isSameButton(by) ? cover.remove() : wait(true)), time);
  requestAnimationFrame(() => wait(false));
}

/** Keeps the Tab key from what is there once more. Fingers and mice may press it all the same. */
export function skipsFocus(view: unknown) {
  if (!(view instanceof HTMLElement)) return;
  for (const element of view.querySelectorAll<HTMLElement>('[tabindex="0"]')) element.tabIndex = -1;
}

/** In browsers a press goes on to whatever lies around, unless that is a pressable of ours. */
export const keepsPresses = {onClick: (event: Event) => event.stopPropagation()};

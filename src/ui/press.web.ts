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

// react-native-web knows no `hitSlop`. What lies behind a pressable's own content makes it as large as a fingertip.
const fingertips = document.createElement('style');
fingertips.textContent = `[data-hit-slop]::before {
  content: ''; position: absolute; z-index: -1; inset: min(0px, (100% - 44px) / 2);
}`;
document.head.append(fingertips);

// The second press of a double tap was meant for what the first one took away: a dialog's button, a header's arrow.
const DOUBLE_TAP = 300;
let latest = {time: Number.NEGATIVE_INFINITY, x: 0, y: 0, pressable: null as Element | null};
window.addEventListener(
  'click',
  event => {
    const {timeStamp: time, clientX: x, clientY: y, detail, target} = event;
    // Pressed by a key.
    if (detail === 0) return;
    // The system knows what its mouse's double click is. Taps aren't counted everywhere.
    const isCountedOnce = detail === 1 && event instanceof PointerEvent && event.pointerType === 'mouse';
    const pressable = target instanceof Element ? target.closest('[tabindex]') : null;
    const isSamePlace = Math.hypot(x - latest.x, y - latest.y) < 20;
    if (!isCountedOnce && isSamePlace && time - latest.time < DOUBLE_TAP && pressable !== latest.pressable) {
      event.preventDefault();
      event.stopPropagation();
    } else {
      latest = {time, x, y, pressable};
    }
  },
  {capture: true},
);

/** Takes the presses around a small pressable too. */
export function takeNearPresses(pressable: unknown) {
  if (pressable instanceof HTMLElement) pressable.dataset.hitSlop = '';
}

/** Lets a button be pressed without taking the focus from the field that it belongs to. */
export function keepsFocus(pressable: unknown) {
  if (pressable instanceof HTMLElement) pressable.onmousedown = event => event.preventDefault();
}

/** A press inside the box around a text field, but beside its text, is meant for the field. */
export function focusesField(box: unknown) {
  if (!(box instanceof HTMLElement)) return;
  box.onmousedown = event => {
    if (event.target !== box) return;
    event.preventDefault();
    box.querySelector<HTMLElement>('input, textarea')?.focus();
  };
}

/** A press on a text field reaches the views around it too: they must leave it alone. */
export const isTextField = (target: unknown) =>
  target instanceof HTMLInputElement || target instanceof HTMLTextAreaElement;

/** Browsers scroll by finger and wheel only. Let a mouse that is dragged sideways turn the page, and press nothing. */
export function swipesByMouse(view: unknown, turn: (by: 1 | -1) => unknown) {
  if (!(view instanceof HTMLElement)) return;
  view.onpointerdown = ({pointerType, clientX: start}) => {
    if (pointerType !== 'mouse') return;
    const end = ({clientX}: PointerEvent) => {
      if (Math.abs(clientX - start) < 40) return;
      turn(clientX < start ? 1 : -1);
      const press = new AbortController();
      const dropPress = (event: Event) => event.stopPropagation();
      window.addEventListener('click', dropPress, {capture: true, signal: press.signal});
      setTimeout(() => press.abort());
    };
    window.addEventListener('pointerup', end, {once: true});
  };
}

/** In browsers a press goes on to whatever lies around, unless that is a pressable of ours. */
export const keepsPresses = {onClick: (event: Event) => event.stopPropagation()};

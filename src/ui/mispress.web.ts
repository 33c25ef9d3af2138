import type {Press} from './guardUncovered';

/** Returns when the press began. A busy browser calls the handler later. */
export const getPressTime = ({timestamp = performance.now()}: {timestamp?: number}) => timestamp;

/** For `time` milliseconds, passes presses on to the element behind. Returns true if that is possible. */
export function letPressesThrough(pressable: unknown, time: number): boolean {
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

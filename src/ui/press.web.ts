// react-native-web turns this role into a <button>, and buttons may not lie in each other as our rows and their icons do.
export const defaultRole = undefined;

const pressedBySpace = new Set(['checkbox', 'radio', 'switch', 'tab']);

/** Gives a pressable the role and the space key that react-native-web leaves out. */
export function completeRole(pressable: unknown) {
  if (!(pressable instanceof HTMLElement)) return;
  if (!pressable.hasAttribute('role')) pressable.setAttribute('role', 'button');
  pressable.onkeydown = event => {
    if (event.target !== pressable || event.key !== ' ' || !pressedBySpace.has(pressable.role ?? '')) return;
    event.preventDefault();
    pressable.click();
  };
}

/** Lets a button be pressed without taking the focus from the field that it belongs to. */
export function keepsFocus(pressable: unknown) {
  if (pressable instanceof HTMLElement) pressable.onmousedown = event => event.preventDefault();
}

/** A press on a text field reaches the views around it too: they must leave it alone. */
export const isTextField = (target: unknown) =>
  target instanceof HTMLInputElement || target instanceof HTMLTextAreaElement;

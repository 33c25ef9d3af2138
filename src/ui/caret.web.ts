/** The element on which a finger or mouse button has just come down. Undefined once that event is over. */
let pressTarget: unknown;

function notePressTarget({target}: Event) {
  pressTarget = target;
  setTimeout(() => {
    pressTarget = undefined;
  });
}

/** True for text fields. A press on a field also reaches the views around it, which have to ignore that. */
export const isTextField = (target: unknown): target is HTMLInputElement | HTMLTextAreaElement =>
  target instanceof HTMLInputElement || target instanceof HTMLTextAreaElement;

/**
 * Keeps the caret in place when the app changes the text of a field, such as "฿45" to "45" on focus. Browsers would
 * move it to the end. After a focus by Tab or by script, all text is selected instead.
 */
function keepCaret({target: field, type}: Event) {
  if (!isTextField(field) || field.selectionEnd === null) return;
  const {value: oldText, selectionEnd: oldCaret} = field;
  const isPressed = pressTarget instanceof Node && pressTarget.contains(field);
  const isFocusedWithoutPress = type === 'focusin' && !isPressed;
  const placeCaret = () => {
    const newText = field.value;
    const hasAppChangedText = newText !== oldText;
    if (!hasAppChangedText || document.activeElement !== field) return;
    if (isFocusedWithoutPress) {
      field.setSelectionRange(0, newText.length);
      return;
    }
    // The distance from the end stays the same, as on phones.
    const distanceFromEnd = oldText.length - oldCaret;
    const caret = Math.max(0, newText.length - distanceFromEnd);
    field.setSelectionRange(caret, caret);
  };
  // The app changes the text while the event bubbles up to the window, or in a microtask right after.
  window.addEventListener(type, () => queueMicrotask(placeCaret), {once: true});
}

/** Makes all text fields of the app keep their caret. */
export function keepAllCarets() {
  window.addEventListener('mousedown', notePressTarget, {capture: true});
  window.addEventListener('input', keepCaret, {capture: true});
  window.addEventListener('focusin', keepCaret, {capture: true});
}

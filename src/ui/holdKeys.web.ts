const pressing = new Set(['Enter', ' ', 'Tab']);

function hold(event: KeyboardEvent) {
  if (!pressing.has(event.key)) return;
  event.preventDefault();
  event.stopImmediatePropagation();
}

/** Keeps the keyboard from what lies under a cover, until the returned function is called. */
export function holdKeys() {
  window.addEventListener('keydown', hold, true);
  return () => window.removeEventListener('keydown', hold, true);
}

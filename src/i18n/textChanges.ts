const listeners = new Set<() => void>();

/** Returns a function that removes the listener. */
export function onTextChange(listener: () => void) {
  listeners.add(listener);
  return () => void listeners.delete(listener);
}

/** Call it when the language has changed, or when a browser has loaded more texts. */
export function tellTextChange() {
  for (const listener of listeners) listener();
}
